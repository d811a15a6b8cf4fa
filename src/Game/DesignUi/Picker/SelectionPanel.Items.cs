using System.Numerics;
using Tollmere.SQL;

namespace Hollyrest;

/// Which items are shown, and in which order.
public partial class SelectionPanel
{
    /// Above and below the notes of an empty list.
    const float AroundNote = 50;

    /// Tiles never touch.
    const float LeastBetween = 10;

    readonly Layout itemTemplate = null!, shopHeaderTemplate = null!, nullSearchWarning = null!;

    int latestList;

    /// That the player came from when he asked for the latest list, which may take a while.
    int tabBefore = NoTab;

    /// Above the shop stands a note instead.
    bool isNothingOwned;

    /// Upright, between the rows and around them.
    public Vector2 ItemsGridOptions { get; set; } = new(45, 29);

    /// Plants that have to be grown first.
    static bool IsSurprise(ItemData item) => item.IsNurturable && !item.IsNurtureUncommonOrBelow() && !item.IsUnlockedWithNurture();

    public void RefreshItemList(bool force) => RefreshItemList(force, then: null);

    /// The catalogue is searched beside the frames. Until the new list is there, the old one stays in sight but takes no taps.
    async void RefreshItemList(bool force, Action? then)
    {
        if (!itemListDirty && !force)
        {
            then?.Invoke();
            return;
        }
        itemListDirty = false;
        if (designData?.SelectedSpawner is null) return;
        searchBar.Refresh();
        searchBar.UpdateSearchBarButtons();
        int list = ++latestList;
        tabBefore = previousIndex;
        var type = GetSelectionType(selector.SelectedIndex);
        try
        {
            var items = selectionCache.GetItems(type);
            if (items is null)
            {
                contentPendingBlocker?.Block(true);
                items = await GetItems();
            }
            if (list != latestList || !this.Exists()) return;
            UpdateContainer(type, items);
            // The filter may have changed while the answer was on its way.
            if (!itemListDirty) selectionCache.CacheItems(type, items);
            then?.Invoke();
        }
        catch (Exception exception) { Log.LogException(exception, "The catalogue can't be listed"); }
        finally
        {
            if (list == latestList) contentPendingBlocker.OrNull()?.Clear();
        }
    }

    // ---- looking them up ----

    public async Task<List<ItemData>> GetItems()
    {
        if (GlobalData.GameData is not { } content || designData is null) return [];
        var filter = GameDebugHelper.ShowAllItems ? Sql.Empty : GetFilter();
        var order = SqlUtils.CombineSorts(debugSorts is { Count: > 0 } ? debugSorts : GameConstants.SQLFilters.ItemSort);
        var items = await content.Items.Aside(table => table.SELECT(filter, order));
        if (debugComparison is { } compare) items = [.. items.Order(Comparer<ItemData>.Create(compare))];
        if (!GameDebugHelper.PastItems && !GameDebugHelper.FutureItems) items.RemoveAll(ItemUtils.IsExpiredAndNotOwnedAndNotNurturable);
        if (activeCollections.Count > 0) items.RemoveAll(item => !CollectionUtils.CollectionsContains(activeCollections, item) && !item.IsOwned());
        ItemCount = items.Count;
        EventManager.Invoke(NUFEvent.OnItemsUpdated);
        if (items.Count == 0 && !NUFManager.IsActive("NUFIntroFiltering") && !NUFManager.IsActive("NUFRemoveFilter"))
            EventManager.Invoke(DesignEvent.OnNoItems, StringConstants.Items.NoItemsMatchYourSearch);
        return items;
    }

    /// All chips that mean something for the slot, and what grows in the garden. An item has to be in one of the collections only, which developers choose.
    Sql GetFilter()
    {
        List<FilterType> types = [.. FilterUtils.GetUniversalTypes(), .. SpawnerUtilities.GetFilterTypes(designData?.SelectedSpawner)];
        var chips = searchBar.ActiveFilters
            .Where(filter => types.Contains(filter.Type))
            .ToLookup(static filter => filter.Type == FilterType.Collection, static filter => filter.Query);
        return SqlUtils.CombineFiltersWithAND(
        [
            GameDebugHelper.Filters ? SqlUtils.CombineFiltersWithOR(chips[true]) : Sql.Empty,
            .. chips[false],
            ClimateUtils.CorrectClimateSQLQuery(designData?.ChallengeData.ClimateMask ?? 0),
            .. GameConstants.SQLFilters.ItemFilters,
        ]);
    }

    // ---- as developers sort them ----

    IReadOnlyList<Sql>? debugSorts;
    Comparison<ItemData>? debugComparison;

    bool IsSortedByHand => debugSorts is { Count: > 0 } || debugComparison is not null;

    /// In place of the usual order; without either, that holds again.
    public void SetDebugSorting(IReadOnlyList<Sql>? sorts, Comparison<ItemData>? comparison)
    {
        if (!BuildSettings.IsDebugBuild) return;
        (debugSorts, debugComparison) = (sorts, comparison);
        OnFilterChanged();
    }

    List<ItemData> Sort(List<ItemData> items, Func<List<ItemData>, List<ItemData>> usual) =>
        IsSortedByHand || GameDebugHelper.ShowAllItems ? items : usual(items);

    // ---- showing them ----

    void UpdateContainer(SelectionType type, List<ItemData> items)
    {
        container.Clear();
        (hasInventoryChanged, isNothingOwned) = (false, false);
        fence.SetActive(type == SelectionType.Friends && FriendsManager.CanUseBorrow && Friends is { HasFriends: true, CanBorrowItems: true });
        switch (type)
        {
            case SelectionType.All: ShowAll(items); break;
            case SelectionType.OwnedShop: ShowOwnedAndShop(items); break;
            case SelectionType.Friends: ShowFriends(items); break;
        }
        challengeBundlePusher.RefreshBundleButton();
        SetScrollSelect(selector.SelectedIndex);
        searchBar.ShowResult(Enumerable.Range(0, container.Count).Count(index => container[index] is ItemData or FreeUseButtonData));
    }

    void ShowAll(List<ItemData> items)
    {
        RemoveTooLarge(items);
        if (!GameDebugHelper.ShowAllItems) items.RemoveAll(IsSurprise);
        PushItems(Sort(items, static items => ItemUtils.AllSort(items, ItemUtils.IsUnlockedWithNurture)), ItemsGridOptions, NothingFound);
    }

    void ShowOwnedAndShop(List<ItemData> items)
    {
        var owned = items.FindAll(ItemUtils.IsOwned);
        isNothingOwned = owned.Count == 0;
        var shop = items.FindAll(static item => !item.IsOwned());
        RemoveTooLarge(shop);
        shop = Sort(shop, static shop => ItemUtils.ShopSort(shop, ItemUtils.IsUnlockedWithNurture));
        var (title, hint) = shop.Count == 0 ? (StringConstants.Items.NoOwnedItemsMatchYourSearch, "")
            : searchBar.InTheWay is null ? StringConstants.Warnings.OwnedSelectionWarnings : StringConstants.Warnings.OwnedSelectionFilterWarnings;
        PushItems(Sort(owned, owned => ItemUtils.OwnedSort(owned, SelectedSpawner, ItemUtils.IsUnlockedWithNurture)), ItemsGridOptions, new(title, hint));
        container.PushHeader(StringConstants.Items.ShopItems, shopHeaderTemplate);
        PushItems(shop, ItemsGridOptions, owned.Count > 0 && searchBar.InTheWay is null ? new(StringConstants.Items.AllOwned, "") : NothingFound);
    }

    /// Something has been bought below the note. While the player looks only at the shop, the list doesn't move.
    bool IsFirstOwned => isNothingOwned && hasInventoryChanged && selector.SelectedIndex == OwnedTab
        && selectionCache.GetItems(SelectionType.OwnedShop)?.Exists(ItemUtils.IsOwned) == true;

    /// In place of the note, and the shop stays where the player sees it.
    void ShowFirstOwned()
    {
        float shop = container.GetHeaderPosition(0);
        RefreshItemList(force: true);
        scroll.Content.AnchoredPosition += new Vector2(0, container.GetHeaderPosition(0) - shop);
    }

    EmptyListNote.Note NothingFound =>
        new(StringConstants.Items.NoItemsMatchYourSearch, searchBar.InTheWay is null ? StringConstants.Items.RemoveFilters : "", searchBar.InTheWay);

    void RemoveTooLarge(List<ItemData> items)
    {
        if (designData?.SelectedSpawner is { } spawner && !GameDebugHelper.IgnoreSize && !GameDebugHelper.ShowAllItems)
            items.RemoveAll(SpawnerUtilities.GetSizePredicate(spawner, invert: true));
    }

    void PushItems<T>(List<T> items, Vector2 options, EmptyListNote.Note note)
    {
        SetupContainerForItems(options);
        if (items.Count > 0) container.PushList(items);
        else PushNote(note);
    }

    void PushNote(EmptyListNote.Note note)
    {
        container.ChildLayout = new ListLayout();
        container.PushSpace(AroundNote);
        container.Push(note, nullSearchWarning);
        container.PushSpace(AroundNote);
    }

    /// As many beside each other as there is room for.
    void SetupContainerForItems(Vector2 options)
    {
        container.Template = itemTemplate;
        var (width, cell) = (container.ContentSize.X, itemTemplate.RectTransform.Size);
        int columns = Math.Max(1, (int)(width / (cell.X + LeastBetween)));
        float spacing = width / columns - cell.X;
        container.ChildLayout = new GridLayout(columns) { CellSize = cell, Options = new(new(spacing, options.X), new(spacing / 2, options.Y)) };
    }

    /// After the window has changed its size.
    public void Rebuild() => RefreshItemList(force: true);
}
