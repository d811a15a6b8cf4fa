namespace Hollyrest;

/// What stands in somebody's garden, piece by piece.
public class ItemInfoScroll : HorizontalScroll
{
    readonly ToggleAlpha toggleAlpha = null!;
    EntryResultData? entry;

    public bool IsVisible => toggleAlpha.IsOpen;

    /// Empty places have the number 0.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref entry)) Show(entry.Items.Select(static id => GlobalData.GameData?.Items[id]).OfType<ItemData>());
    }
}
