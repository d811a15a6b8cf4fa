namespace Hollyrest;

/// Horizontal list of the items in an entry's garden.
public class ItemInfoScroll : HorizontalScroll
{
    readonly ToggleAlpha toggleAlpha = null!;
    EntryResultData? entry;

    public bool IsVisible => toggleAlpha.IsOpen;

    /// Takes an entry. Its empty slots contain the id 0, for which there is no item.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref entry)) Show(entry.Items.Select(static id => GlobalData.GameData?.Items[id]).OfType<ItemData>());
    }
}
