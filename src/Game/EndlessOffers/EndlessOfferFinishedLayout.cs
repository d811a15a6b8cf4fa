using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Last stone in the popup of an endless offer. It invites the player to get there, and congratulates once all steps are claimed.
public class EndlessOfferFinishedLayout : Layout
{
    public new sealed record Data(int Index, EndlessOfferData EndlessOfferData);

    readonly ImageLoader bgImage = null!;
    readonly Label titleLabel = null!, textLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not Data { EndlessOfferData: var offer, Index: var index }) return;
        if (offer.BundleImageIds is { Count: > 0 } stones) bgImage.SetData(Images.GetImage(stones[index % stones.Count]));
        (titleLabel.Text, textLabel.Text) = offer.IsCompleted
            ? (StringConstants.Congratulations, StringConstants.EndlessOffers.YouHaveCompletedThisOffer)
            : (StringConstants.EndlessOffers.LastStoneTitle, StringConstants.EndlessOffers.LastStoneBody);
    }

    public override void Clear()
    {
        base.Clear();
        bgImage.Clear();
    }
}
