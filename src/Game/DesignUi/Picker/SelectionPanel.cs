namespace Hollyrest;

/// What goes into the slot that the player has chosen.
public class SelectionPanel : Layout
{
    readonly SearchBar searchBar = null!;

    List<CollectionData> activeCollections = [];
    DesignData? designData;

    public SearchBar SearchBar => searchBar;

    /// So many items are shown.
    public int ItemCount { get; private set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref designData);
    }

    /// Those that the player doesn't own are shown only when they are in one of these.
    public void SetItemCollections(List<CollectionData>? collections)
    {
        activeCollections = collections ?? [];
        SetDirty();
    }

    public void SetItemListDirty() => SetDirty();
    public void RefreshItemList(bool force) => SetDirty();
    public void RefreshButtons() => SetDirty();
    public void ForceRefresh() => SetDirty();

    /// Shows the item that stands in the slot.
    public void ScrollToItem(bool spawnerFilterChanged) { }

    /// After the window has changed its size.
    public void Rebuild() { }
}
