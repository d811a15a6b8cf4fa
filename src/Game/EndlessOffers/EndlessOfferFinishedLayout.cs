using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The last stone, for whoever has taken all others.
public class EndlessOfferFinishedLayout : Layout
{
    public new sealed record Data(int Index, EndlessOfferData EndlessOfferData);

    readonly ImageLoader bgImage = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is Data { EndlessOfferData.BundleImageIds: { Count: > 0 } stones, Index: var index })
            bgImage.SetData(Images.GetImage(stones[index % stones.Count]));
    }

    public override void Clear()
    {
        base.Clear();
        bgImage.Clear();
    }
}
