using Tollmere.Transactions;

namespace Hollyrest;

/// A box of seed packs, as a reward. A tap tells what may be in it.
public class SeedPackBoxInfoButton : Layout
{
    LineItem lineItem;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref lineItem);
    }

    public void OnInfoButtonPressed() => Engine.Get<CanvasManager>()?.OpenPopup("SeedPackBoxInformationPopup", lineItem.id);
}
