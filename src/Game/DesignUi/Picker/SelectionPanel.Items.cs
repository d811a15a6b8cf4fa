using System.Numerics;
using Tollmere.SQL;

namespace Hollyrest;

/// Item list of the picker: its query, its filters and its order.
public partial class SelectionPanel
{
    /// Above and below the notes of an empty list.
    const float NoteMargin = 50;

    /// Smallest horizontal gap between two tiles.
    const float MinTileGap = 10;

    readonly Layout itemTemplate = null!, shopHeaderTemplate = null!, nullSearchWarning = null!;

    /// Filters whose removal would bring items back into an empty list.
    List<FilterData> blockingFilters = [];

    /// Number of the latest query. Results of earlier ones are stale and discarded.
    int latestQueryNumber;

    /// Tab that was selected before the latest query, which is asynchronous. Used for analytics.
    int tabBeforeQuery = NoTab;

    /// Whether the section of owned items is empty, and shows a note above the shop instead.
    bool isNothingOwned;

    /// Vertical gaps of the grid: between the rows (X) and around them (Y).
    public Vector2 ItemsGridOptions { get; set; } = new(45, 29);

    /// Whether the item is a plant that the player has to grow before it is offered.
    static bool IsUngrownPlant(ItemData item) => item.IsNurturable && !item.IsNurtureUncommonOrBelow() && !item.IsUnlockedWithNurture();

    public void RefreshItemList(bool force) => RefreshItemList(force, then: null);

    /// Queries the catalogue on a background thread. Meanwhile the old list stays visible, but takes no taps.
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
        int list = ++latestQueryNumber;
        tabBeforeQuery = previousIndex;
        var type = GetSelectionType(selector.SelectedIndex);
        try
        {
            var items = selectionCache.GetItems(type);
            if (items is null)
            {
                contentPendingBlocker?.Block(true);
                items = await GetItems();
            }
            var without = await FindBlockingFilters(type, items);
            if (list != latestQueryNumber || !this.Exists()) return;
            blockingFilters = without;
            UpdateContainer(type, items);
            // Race condition: if the filters have changed during the query, its result mustn't be cached.
            if (!itemListDirty) selectionCache.CacheItems(type, items);
            then?.Invoke();
        }
        catch (Exception exception) { Log.LogException(exception, "The catalogue can't be listed"); }
        finally
        {
            if (list == latestQueryNumber) contentPendingBlocker.OrNull()?.Clear();
        }
    }

    // ---- query ----

    public async Task<List<ItemData>> GetItems()
    {
        if (GlobalData.GameData is not { } content || designData is null) return [];
        var items = await QueryItems(content, searchBar.ActiveFilters);
        ItemCount = items.Count;
        EventManager.Invoke(NUFEvent.OnItemsUpdated);
        if (items.Count == 0 && !NUFManager.IsActive("NUFIntroFiltering") && !NUFManager.IsActive("NUFRemoveFilter"))
            EventManager.Invoke(DesignEvent.OnNoItems, StringConstants.Items.NoItemsMatchYourSearch);
        return items;
    }

    async Task<List<ItemData>> QueryItems(GameData content, IEnumerable<FilterData> filters)
    {
        var filter = GameDebugHelper.ShowAllItems ? Sql.Empty : GetFilter(filters);
        var order = SqlUtils.CombineSorts(debugSorts is { Count: > 0 } ? debugSorts : GameConstants.SQLFilters.ItemSort);
        var items = await content.Items.QueryInBackground(table => table.SELECT(filter, order));
        if (debugComparison is { } compare) items = [.. items.Order(Comparer<ItemData>.Create(compare))];
        if (!GameDebugHelper.PastItems && !GameDebugHelper.FutureItems) items.RemoveAll(ItemUtils.IsExpiredAndNotOwnedAndNotNurturable);
        if (activeCollections.Count > 0) items.RemoveAll(item => !CollectionUtils.CollectionsContains(activeCollections, item) && !item.IsOwned());
        return items;
    }

    /// Finds the filters to suggest for removal from an empty list: a single one if that is enough, otherwise all, or none if that wouldn't help either.
    async Task<List<FilterData>> FindBlockingFilters(SelectionType type, List<ItemData> found)
    {
        List<FilterData> chips = [.. searchBar.RemovableFilters];
        if (chips.Count == 0 || HasSelectableItems(type, found) || GlobalData.GameData is not { } content) return [];
        var all = await QueryItems(content, searchBar.ActiveFilters.Take(1));
        bool ownsAny = found.Exists(ItemUtils.IsOwned);
        return chips.Select(static chip => new List<FilterData> { chip }).Append(chips).FirstOrDefault(Helps) ?? [];

        bool Helps(List<FilterData> without)
        {
            var left = all.FindAll(item => chips.Except(without).All(chip => FilterUtils.Evaluate(chip, item)));
            return HasSelectableItems(type, left) || type == SelectionType.OwnedShop && !ownsAny && left.Exists(ItemUtils.IsOwned);
        }
    }

    bool HasSelectableItems(SelectionType type, List<ItemData> items) =>
        type == SelectionType.Friends ? Friends is { } friends && GetFreeUseButtonData(items, friends).Count > 0 : GetSelectableItems(type, items).Count > 0;

    /// Combines all filters that apply to the slot with the garden's climate. Collections are a debug filter, and an item needs to be in only one of them.
    Sql GetFilter(IEnumerable<FilterData> filters)
    {
        var chips = filters.Where(searchBar.IsAccepted).ToLookup(static filter => filter.Type == FilterType.Collection, static filter => filter.Query);
        return SqlUtils.CombineFiltersWithAND(
        [
            GameDebugHelper.Filters ? SqlUtils.CombineFiltersWithOR(chips[true]) : Sql.Empty,
            .. chips[false],
            ClimateUtils.CorrectClimateSQLQuery(designData?.ChallengeData.ClimateMask ?? 0),
            .. GameConstants.SQLFilters.ItemFilters,
        ]);
    }

    // ---- debug sort order ----

    IReadOnlyList<Sql>? debugSorts;
    Comparison<ItemData>? debugComparison;

    bool HasDebugSorting => debugSorts is { Count: > 0 } || debugComparison is not null;

    /// Overrides the usual sort order. Null for both restores it.
    public void SetDebugSorting(IReadOnlyList<Sql>? sorts, Comparison<ItemData>? comparison)
    {
        if (!BuildSettings.IsDebugBuild) return;
        (debugSorts, debugComparison) = (sorts, comparison);
        OnFilterChanged();
    }

    List<ItemData> Sort(List<ItemData> items, Func<List<ItemData>, List<ItemData>> usual) =>
        HasDebugSorting || GameDebugHelper.ShowAllItems ? items : usual(items);

    // ---- display ----

    void UpdateContainer(SelectionType type, List<ItemData> items)
    {
        container.Clear();
        (hasInventoryChanged, isNothingOwned) = (false, false);
        fence.SetActive(type == SelectionType.Friends && FriendsManager.CanUseBorrow && Friends is { HasLenders: true, CanBorrowItems: true });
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

    /// Returns the items to choose from, sorted: those that fit the slot, without plants that have to be grown first, and in the shop section without owned
    /// items.
    List<ItemData> GetSelectableItems(SelectionType type, List<ItemData> items)
    {
        bool isShop = type == SelectionType.OwnedShop;
        var offer = items.FindAll(item => isShop ? !item.IsOwned() : GameDebugHelper.ShowAllItems || !IsUngrownPlant(item));
        if (designData?.SelectedSpawner is { } spawner && !GameDebugHelper.IgnoreSize && !GameDebugHelper.ShowAllItems)
            offer.RemoveAll(SpawnerUtilities.GetSizePredicate(spawner, invert: true));
        return Sort(offer, all => isShop ? ItemUtils.ShopSort(all, ItemUtils.IsUnlockedWithNurture) : ItemUtils.AllSort(all, ItemUtils.IsUnlockedWithNurture));
    }

    void ShowAll(List<ItemData> items) => PushItems(GetSelectableItems(SelectionType.All, items), ItemsGridOptions, NothingFound);

    void ShowOwnedAndShop(List<ItemData> items)
    {
        var owned = items.FindAll(ItemUtils.IsOwned);
        isNothingOwned = owned.Count == 0;
        var shop = GetSelectableItems(SelectionType.OwnedShop, items);
        var (title, hint) = shop.Count == 0 ? (StringConstants.Items.NoOwnedItemsMatchYourSearch, "")
            : searchBar.RemovableFilters.Any() ? StringConstants.Warnings.OwnedSelectionFilterWarnings : StringConstants.Warnings.OwnedSelectionWarnings;
        PushItems(Sort(owned, owned => ItemUtils.OwnedSort(owned, SelectedSpawner, ItemUtils.IsUnlockedWithNurture)), ItemsGridOptions, new(title, hint));
        container.PushHeader(StringConstants.Items.ShopItems, shopHeaderTemplate);
        PushItems(shop, ItemsGridOptions, owned.Count > 0 && blockingFilters.Count == 0 ? new(StringConstants.Items.AllOwned, "") : NothingFound);
    }

    /// Whether the first owned item was bought, and has to replace the note. While only the shop section is in view this waits, so that the list doesn't move.
    bool ShouldShowFirstOwned => isNothingOwned && hasInventoryChanged && (selector.SelectedIndex == OwnedTab || IsNoteInSight)
        && selectionCache.GetItems(SelectionType.OwnedShop)?.Exists(ItemUtils.IsOwned) == true;

    /// Whether the note is in view while the shop tab is selected, as in a short list.
    bool IsNoteInSight => selector.SelectedIndex == ShopTabIndex && container.Headers.Count > 0
        && scroll.Content.AnchoredPosition.Y < container.GetHeaderPosition(0) - 1;

    /// Replaces the note by the owned items. The scroll position is adjusted, so that the shop section stays where it is on the screen.
    void ShowFirstOwned()
    {
        float shop = container.GetHeaderPosition(0);
        RefreshItemList(force: true);
        scroll.Content.AnchoredPosition += new Vector2(0, container.GetHeaderPosition(0) - shop);
    }

    EmptyListNote.Note NothingFound =>
        new(StringConstants.Items.NoItemsMatchYourSearch, searchBar.RemovableFilters.Any() ? StringConstants.Items.RemoveFilters : "", blockingFilters);

    void PushItems<T>(List<T> items, Vector2 options, EmptyListNote.Note note)
    {
        SetupContainerForItems(options);
        if (items.Count > 0) container.PushList(items);
        else PushNote(note);
    }

    void PushNote(EmptyListNote.Note note)
    {
        container.ChildLayout = new ListLayout();
        container.PushSpace(NoteMargin);
        container.Push(note, nullSearchWarning);
        container.PushSpace(NoteMargin);
    }

    /// As many beside each other as there is room for.
    void SetupContainerForItems(Vector2 options)
    {
        container.Template = itemTemplate;
        var (width, cell) = (container.ContentSize.X, itemTemplate.RectTransform.Size);
        int columns = Math.Max(1, (int)(width / (cell.X + MinTileGap)));
        float spacing = width / columns - cell.X;
        container.ChildLayout = new GridLayout(columns) { CellSize = cell, Options = new(new(spacing, options.X), new(spacing / 2, options.Y)) };
    }

    /// After the window has changed its size.
    public void Rebuild() => RefreshItemList(force: true);
}
