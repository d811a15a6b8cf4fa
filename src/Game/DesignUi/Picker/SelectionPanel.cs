using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Item picker for the selected slot. Its tabs switch between all, owned, purchasable and borrowed items, and the search bar filters the list.
public partial class SelectionPanel : Layout
{
    public enum SelectionType { None, All, OwnedShop, Friends }

    const double FlashSeconds = 0.8;
    const int NoTab = Selector.InvalidSelectedIndex, AllTab = 0, OwnedTab = 1, FriendsTab = 3;
    public const int ShopTabIndex = 2;

    readonly Selector selector = null!;
    readonly ScrollAutoSelect scrollAutoSelect = null!;
    readonly ScrollView scroll = null!;
    readonly Container container = null!;
    readonly SearchBar searchBar = null!;
    readonly ChallengeBundlePusher challengeBundlePusher = null!;
    readonly CanvasGroup shine = null!;

    /// Frame of the list. In the tutorial, it extends up into the place of the hidden tabs.
    readonly Rectangle scrollRectHolder = null!;
    readonly PendingBlocker? contentPendingBlocker;

    readonly SelectionPanelItemCache selectionCache = new();
    List<CollectionData> activeCollections = [];
    DesignData? designData;
    Vector2 scrollRectInitialOffsetMax, searchBarInitialOffsetMax;
    int lastChallenge, previousIndex = NoTab, ownedShopIndex = NoTab;
    bool itemListDirty, shouldResetScroll, isBorrowing, isWarmedUp;

    /// Since the list was filled.
    bool hasInventoryChanged;

    public SearchBar SearchBar => searchBar;

    /// Number of items that match the filters.
    public int ItemCount { get; private set; }

    public Spawner? SelectedSpawner { get; private set; }
    public ItemData? SelectedItem { get; private set; }

    public int DefaultSelectorTab { get; private set; } = OwnedTab;

    public override void OnCreate()
    {
        (container.StickHeaders, container.PinFirstHeader) = (false, false);
        (scrollRectInitialOffsetMax, searchBarInitialOffsetMax) = (scrollRectHolder.OffsetMax, searchBar.Rectangle.OffsetMax);
        searchBar.OnChanged += OnSearchBarChanged;
        this.Listen(GameEvent.OnFriendsUpdated, OnFriendListChanged);
        this.Listen(GameEvent.OnClubInventoryChanged, OnFriendListChanged);
        this.Listen(GameEvent.OnFreeUseCountdownEnded, OnFilterChanged);
        this.Listen(GameEvent.OnInventoryChanged, () => { hasInventoryChanged = true; if (isNothingOwned) SetDirty(); });
        scrollAutoSelect.OnMoveSelector = () => { if (ShouldShowFirstOwned) ShowFirstOwned(); };
        this.Listen(DesignEvent.OnDebugLoadItem, () => ScrollToItem(false));
        this.Listen(DesignEvent.OnCloseChallengeBundle, SetDirty);
        this.Listen(DesignEvent.OnUndoOrRedo, Flash);
    }

    static int GetDefaultSelectorTab() => NUFManager.DisableOwnedSelectorDefault ? AllTab : GameConstants.Configs.SortDefaultTab switch
    {
        "All" => AllTab,
        "Shop" => ShopTabIndex,
        "Friends" => FriendsTab,
        _ => OwnedTab,
    };

    // ---- the design ----

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out designData, allowNull: true)) return;
        challengeBundlePusher.SetData(designData);
        searchBar.SetDesignData(designData);
        searchBar.Rules = designData?.ChallengeData.Rules ?? [];
        freeUseInfoLayout.Toggle(false);
        ShowTabs(DefaultSelectorTab = GetDefaultSelectorTab());
        scroll.SetToTop();
        scrollAutoSelect.RefreshLastCheckedPosition();
        ClosePanelInDifferentChallenge();
        if (!isWarmedUp) Run(WarmUp());
    }

    /// Warms up the picker while the garden is still opening: the first list is slow, since its code is compiled and its tiles are created.
    IEnumerator WarmUp()
    {
        yield return null;
        if (designData is not { SelectedSpawner: null, SceneData.Spawners: [var first, ..] }) yield break;
        isWarmedUp = true;
        foreach (var slot in (Spawner?[])[first, null])
        {
            designData.SelectedSpawner = slot;
            Refresh();
        }
        _ = SpawnerUtilities.ContainsRequirementCategory(first);
    }

    void ClosePanelInDifferentChallenge()
    {
        int challenge = designData?.ChallengeData.Id ?? lastChallenge;
        if (challenge != lastChallenge && searchBar.FilterPanelOpen)
        {
            searchBar.Close();
            searchBar.FilterPanel.CloseAndClearFilters();
        }
        lastChallenge = challenge;
    }

    public override void Refresh()
    {
        base.Refresh();
        var spawner = designData?.SelectedSpawner;
        bool spawnerChanged = spawner != SelectedSpawner, itemChanged = SelectedItem != designData?.SelectedItem;
        bool filterChanged = !Equals(CreateFilter(SelectedSpawner), CreateFilter(spawner));
        bool sizeChanged = !SpawnerUtilities.CompareSizes(SelectedSpawner, spawner);
        bool wasBorrowing = isBorrowing;
        isBorrowing = IsBorrowing;
        if (spawnerChanged) SetSpawner(spawner, filterChanged);
        SelectedItem = designData?.SelectedItem;
        // Slots with the same filter and size limits share their cached lists.
        if (spawnerChanged && (filterChanged || sizeChanged))
        {
            InvalidateItemLists();
            // The picker mustn't slide in with the previous slot's items.
            if (spawner is not null) container.Clear();
        }
        // Items bought for the previous slot are among the owned ones for this slot, and the items that can be borrowed differ from slot to slot.
        else if (spawnerChanged && (hasInventoryChanged || selector.SelectedIndex == FriendsTab)) SetItemListDirty();
        else if (ShouldShowFirstOwned)
        {
            ShowFirstOwned();
            scroll.Goto(0);
        }
        bool isElsewhere = spawnerChanged || itemChanged || isBorrowing != wasBorrowing;
        RefreshItemList(force: false, then: () =>
        {
            RefreshButtons();
            // A newly filtered list is shown from its beginning.
            if (shouldResetScroll) RestoreScrollPosition(selector.SelectedIndex);
            shouldResetScroll = false;
            if (isElsewhere) ScrollToItem(filterChanged);
        });
        ToggleHideSelectorTabs();
    }

    public static FilterData? CreateFilter(Spawner? spawner) => spawner is null ? null : RuleUtils.ToFilter(spawner);

    public void SetSpawner(Spawner? spawner, bool filterChanged)
    {
        var former = SelectedSpawner;
        SelectedSpawner = spawner;
        if (spawner is null) return;
        if (IsSpawnerItemBorrowed(spawner)) SetSelectorIndex(FriendsTab);
        else if (selector.SelectedIndex == FriendsTab && IsSpawnerItemBorrowed(former)) SetSelectorIndex(OwnedTab);
        // The caller refreshes the list anyway, so the search bar mustn't trigger another query.
        searchBar.OnChanged -= OnSearchBarChanged;
        var filter = CreateFilter(spawner);
        searchBar.SetPrimaryFilter(filter, filterChanged);
        searchBar.SetClimate(filter);
        searchBar.SetData(GetFiltersForSpawner(spawner));
        searchBar.Refresh();
        searchBar.OnChanged += OnSearchBarChanged;
    }

    /// The garden has one climate, so there is nothing to choose.
    public List<FilterType> GetFiltersForSpawner(Spawner spawner)
    {
        var types = SpawnerUtilities.GetFilterTypes(spawner).FindAll(static type => type != FilterType.Climate);
        if (designData?.ChallengeData.Rules.Count > 0) types.Insert(0, FilterType.Requirement);
        if (GameDebugHelper.Filters) types.Insert(0, FilterType.Collection);
        return types;
    }

    public override void Clear()
    {
        base.Clear();
        contentPendingBlocker?.Clear();
        challengeBundlePusher.Clear();
        container.Clear();
        searchBar.Clear();
        (ItemCount, SelectedSpawner, SelectedItem) = (0, null, null);
        InvalidateItemLists();
    }

    // ---- tabs ----

    public static SelectionType GetSelectionType(int tab)
    {
        switch (tab)
        {
            case NoTab: return SelectionType.None;
            case AllTab: return SelectionType.All;
            case OwnedTab or ShopTabIndex: return SelectionType.OwnedShop;
            case FriendsTab: return SelectionType.Friends;
            default:
                Log.LogError("Error: SelectionPanel - Selector Index Out of Range");
                return SelectionType.None;
        }
    }

    void ShowTabs(int tab)
    {
        previousIndex = NoTab;
        hasSeenFriendsReminder = false;
        selector.OnTabPressed = OnTabPressed;
        FillTabs();
        selector.Set(tab);
        // Beginners have no friends' tab yet.
        if (selector.SelectedIndex == NoTab) selector.Set(OwnedTab);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        previousIndex = selector.SelectedIndex;
    }

    /// Switches to a tab. Owned items and the shop are sections of one list, so between these two it only scrolls.
    public void OnTabPressed(int index)
    {
        AnalyticsUtils.SetSelectionPanelTabIndex(Object, index);
        Get<UIAnalytics>()?.Send();
        if (index == FriendsTab) TrackClubTab();
        scroll.Velocity = default;
        var (type, former) = (GetSelectionType(index), GetSelectionType(previousIndex));
        selectionCache.CacheTab(former, scroll.Content.AnchoredPosition);
        if (index == previousIndex || (type, former) == (SelectionType.OwnedShop, SelectionType.OwnedShop))
        {
            // Items bought since the list was filled belong in the owned section.
            if (index == OwnedTab && hasInventoryChanged) RefreshItemList(force: true);
            if (index == ShopTabIndex) container.ScrollToHeader(0);
            else scroll.Goto(0);
            return;
        }
        if (type == SelectionType.OwnedShop && index != ownedShopIndex)
        {
            ownedShopIndex = NoTab;
            selectionCache.Clear(type);
        }
        if (former == SelectionType.OwnedShop) ownedShopIndex = previousIndex;
        RefreshItemList(force: true, then: () => RestoreScrollPosition(index));
        RefreshButtons();
    }

    /// Restores the scroll position that the tab had when the player left it.
    void RestoreScrollPosition(int tab)
    {
        var position = selectionCache.GetPosition(GetSelectionType(tab));
        if (tab == ShopTabIndex && position.LengthSquared() < 1e-10f && container.Headers.Count > 0) position = new(0, container.GetHeaderPosition(0));
        scroll.SetToVerticalPosition(position.Y);
    }

    public void SetSelectorIndex(int index)
    {
        scroll.Velocity = default;
        if (index == previousIndex) return;
        selector.Set(index);
        SetItemListDirty();
        SetDirty();
    }

    /// Makes the selected tab follow the section in view while the list scrolls.
    void SetScrollSelect(int tab)
    {
        bool hasParts = GetSelectionType(tab) == SelectionType.OwnedShop && container.Headers.Count > 0;
        List<int> starts = hasParts ? [-1, -1, container.Headers[0]] : [];
        scrollAutoSelect.SetData(starts);
    }

    void ToggleHideSelectorTabs()
    {
        // After submission the layout stays as it is: the first garden's free items end while the picker is still visible behind the rewards.
        if (designData is not null && ChallengeUtils.IsSubmitted(designData.ChallengeData)) return;
        bool isFree = NUFManager.IsFreeItemsEnabled;
        selector.SetActive(!isFree);
        searchBar.Rectangle.OffsetMax = isFree ? searchBarInitialOffsetMax with { Y = -16 } : searchBarInitialOffsetMax;
        scrollRectHolder.OffsetMax = isFree ? scrollRectInitialOffsetMax with { Y = -100 } : scrollRectInitialOffsetMax;
    }

    /// Flashes the panel after an undo or redo, which may have switched it to another slot.
    void Flash()
    {
        Tweens.Kill(shine);
        shine.Alpha = 1;
        shine.FadeTo(0, FlashSeconds);
    }

    // ---- invalidation and scrolling ----

    public void SetItemListDirty() => itemListDirty = true;

    void OnSearchBarChanged()
    {
        shouldResetScroll = true;
        OnFilterChanged();
    }

    void OnFilterChanged()
    {
        InvalidateItemLists();
        SetDirty();
    }

    void InvalidateItemLists()
    {
        selectionCache.Clear();
        SetItemListDirty();
    }

    public void ForceRefresh()
    {
        (SelectedSpawner, SelectedItem) = (null, null);
        SetDirty();
    }

    /// Limits the list to items of these collections. Owned items always show.
    public void SetItemCollections(List<CollectionData>? collections)
    {
        activeCollections = collections ?? [];
        RefreshItemList(force: false);
        RefreshButtons();
    }

    public void RefreshButtons()
    {
        challengeBundlePusher.RefreshBundleButton();
        // The bundle's row may have changed the index at which the shop section begins.
        if (scrollAutoSelect.Count > 0) SetScrollSelect(selector.SelectedIndex);
        container.Refresh();
    }

    /// Scrolls to the item in the selected slot. A bundle offered below it is scrolled into view once.
    public void ScrollToItem(bool spawnerFilterChanged)
    {
        // Margins around the tile: the price hangs below it, and the list fades out at its edges.
        const float above = 10, below = 64;
        if (spawnerFilterChanged) scroll.SetToTop();
        if (GlobalData.DesignData?.SelectedItem is not { } item) return;
        int index = container.FindIndex(data => (data as ItemData ?? (data as FreeUseButtonData)?.ItemData) == item);
        if (index < 0) return;
        var rect = container.GetRect(index);
        var bundle = challengeBundlePusher.GetShownOffer(item);
        float height = rect.Height + below + (bundle is null ? 0 : challengeBundlePusher.RowHeight);
        container.ScrollToVisible(new(rect.X, rect.Y - above, rect.Width, height), favorBottom: bundle is { Viewed: false });
        bundle?.Viewed = true;
    }
}
