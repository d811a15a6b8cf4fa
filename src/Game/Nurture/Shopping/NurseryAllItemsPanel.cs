using System.Collections;
using Aldervane.Torvane;

namespace Hollyrest;

/// Lists all garden items in three tabs: new ones, those that the player owns, and those for sale.
public class NurseryAllItemsPanel : Layout
{
    enum Tab { New, Owned, Shop }

    static readonly List<FilterType> filterTypes =
    [
        FilterType.Category, FilterType.Climate, FilterType.Color, FilterType.Material,
        FilterType.Pattern, FilterType.Style, FilterType.Trait, FilterType.Type,
    ];

    /// Lazy loading: more rows are added once less than this fraction of the list is left to scroll.
    const float LoadMoreThreshold = 0.1f;
    const int MinScrollableItems = 18;

    readonly Container container = null!;
    readonly ScrollView scroll = null!;
    readonly NurseryItemButton itemButtonTemplate = null!;
    readonly LabelLayout headerTemplate = null!;
    readonly NurseryWarningLayout nullSearchWarning = null!;
    readonly SearchBar searchBar = null!;
    readonly Selector selector = null!;
    readonly ScrollAutoSelect autoSelect = null!;

    /// Background of the search bar, shown while its filters are open.
    readonly ToggleAlpha searchBarToggleAnim = null!;

    readonly NurseryCatalogue catalogue = new();
    bool selectionDirty = true, hasInventoryChanged;

    /// Tab of the last frame. When OnTabPressed is called, the selector has the new tab already.
    Tab shown;

    /// Tab that the player left last, and its scroll position, to restore it when he returns.
    (Tab Tab, float Place) left;

    /// Scroll position to restore after the window was resized: the first visible row, and how many rows were loaded.
    (int First, int Count)? kept;

    bool IsFiltered => catalogue.Filters.Count > 0;
    bool HasMore => Selected == Tab.New ? catalogue.HasMoreNew : catalogue.HasMoreToBuy;
    Tab Selected => (Tab)Math.Max(0, selector.SelectedIndex);

    public override void OnCreate()
    {
        selector.OnTabPressed = OnTabPressed;
        scroll.Moved += _ => OnScrolled();
        searchBar.OnChanged = () =>
        {
            SetSelectionDirty();
            scroll.SetToTop();
        };
        this.Listen(GameEvent.OnInventoryChanged, () => { hasInventoryChanged = true; SetDirty(); });
        this.Listen(GameEvent.OnNurtureItemUnlocked, SetSelectionDirty);
        this.Listen(UIEvent.OnResolutionChanged, () =>
        {
            if (container.Count > 0) kept ??= (Math.Max(0, container.FirstIndex), container.Count);
            InvalidateSelection();
        });
        if (BuildSettings.IsDebugBuild) CustomCommandRegistry.RegisterCommand(nameof(ScrollToBottom), _ => ScrollToBottom());
    }

    public override void OnDestroy() => catalogue.Close();

    public override void SetData(object? data)
    {
        base.SetData(data);
        selector.SetData(Selector.ToBasicData(GameConstants.Selectors.NurseryAllItems, "NurseryTab"));
        if (selector.SelectedIndex == Selector.InvalidSelectedIndex) selector.Set(0);
        searchBar.SetData(filterTypes);
        SetSelectionDirty();
        scroll.SetToTop();
    }

    /// Queries the items again with the next refresh. A player in the shop is taken to the items that he owns.
    public void SetSelectionDirty()
    {
        if (Selected == Tab.Shop)
        {
            selector.Set((int)Tab.Owned);
            scroll.SetToTop();
        }
        InvalidateSelection();
    }

    void InvalidateSelection()
    {
        (selectionDirty, left) = (true, default);
        SetDirty();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        shown = Selected;
        if (searchBarToggleAnim.IsOpen != searchBar.FilterPanelOpen) searchBarToggleAnim.Play(searchBar.FilterPanelOpen);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (!Object.IsActive) return;
        if (selectionDirty)
        {
            Fill();
            if (kept is { } place) RestoreScrollPosition(place.First, place.Count);
            else if (Selected == Tab.Shop) ScrollToShop();
            kept = null;
        }
        else if (hasInventoryChanged && HasOutdatedWarning())
        {
            float place = scroll.Content.AnchoredPosition.Y;
            Fill();
            RestoreScrollPosition(place);
        }
        else container.Refresh();
    }

    /// Returns whether the list says that the player owns no such item although he has just bought one.
    bool HasOutdatedWarning() => Selected != Tab.New && container.FindInstance(nullSearchWarning) is not null && catalogue.GetOwned().Count > 0;

    void Fill()
    {
        selectionDirty = hasInventoryChanged = false;
        searchBar.Refresh();
        searchBar.UpdateSearchBarButtons();
        container.Clear();
        catalogue.Filters = searchBar.ActiveFilters.ConvertAll(static filter => filter.Query);
        catalogue.Restart();
        if (Selected == Tab.New) PushNew();
        else PushOwnedAndShop();
        PushFooterSpace();
        container.UpdateLayouts();
        autoSelect.SetData(Selected == Tab.New ? new List<int>() : [-1, -1, container.Headers[1]]);
    }

    // ---- the lists ----

    void PushNew()
    {
        int shown = 0;
        // Lazy loading is triggered by scrolling, so the list has to be long enough to scroll.
        while (shown < MinScrollableItems && catalogue.GetNextNewItems() is { Count: > 0 } days)
            foreach (var (day, items) in days)
            {
                PushDay(day, items);
                shown += items.Count;
            }
        if (shown == 0) PushWarning(IsFiltered ? StringConstants.NurseryWarnings.NewArrivalsWarning : StringConstants.NurseryWarnings.NothingNew);
    }

    void PushDay(DateTime day, List<int> items)
    {
        PushHeader(TextFormat.ToNurseryDate(day), sticks: true);
        PushItems(items);
    }

    void PushOwnedAndShop()
    {
        var owned = catalogue.GetOwned();
        PushHeader(StringConstants.OwnedItems, sticks: false);
        PushSection(owned, StringConstants.NurseryWarnings.OwnedWarning);
        PushHeader(StringConstants.ShopItems, sticks: false);
        PushSection(
            catalogue.GetNextShopItems(),
            catalogue.HasAnyToBuy && owned.Count > 0 ? StringConstants.NurseryWarnings.AllOwned : StringConstants.NurseryWarnings.ShopWarning);
    }

    /// Restores a scroll position, after loading as many rows as it takes.
    void RestoreScrollPosition(float place)
    {
        while (HasMore && container.ContentSize.Y - container.ViewSize.Y < place) PushMore();
        scroll.SetToVerticalPosition(place);
    }

    void RestoreScrollPosition(int first, int count)
    {
        while (HasMore && container.Count < count) PushMore();
        if (first < container.Count) scroll.SetToVerticalPosition(container.GetRect(first).Y);
    }

    void PushSection(List<int> items, (string, string) warning)
    {
        if (items.Count > 0) PushItems(items);
        else PushWarning(warning);
    }

    void PushHeader(string text, bool sticks)
    {
        container.ChildLayout = new ListLayout();
        container.StickHeaders = sticks;
        container.PushHeader(text, headerTemplate);
    }

    void PushItems(List<int> items)
    {
        var grid = new GridLayout { Options = new(new(16), new(32, 18)) };
        grid.CellSize = grid.GetCellSize(container, itemButtonTemplate);
        container.ChildLayout = grid;
        container.PushList(items, itemButtonTemplate);
    }

    void PushWarning((string, string) warning)
    {
        container.ChildLayout = new ListLayout();
        container.Push(warning, nullSearchWarning);
    }

    /// Adds space below the last row, so that the footer doesn't cover it.
    void PushFooterSpace()
    {
        if (HasMore) return;
        container.ChildLayout = new ListLayout();
        container.PushSpace(ScreenFrame.FooterHeight);
    }

    void OnScrolled()
    {
        if (HasMore && Object.IsActive && !selectionDirty && scroll.NormalizedPosition.Y <= LoadMoreThreshold) PushMore();
    }

    void PushMore()
    {
        if (Selected == Tab.New)
        {
            foreach (var (day, items) in catalogue.GetNextNewItems()) PushDay(day, items);
        }
        else if (catalogue.GetNextShopItems() is { Count: > 0 } more) PushItems(more);
        PushFooterSpace();
    }

    // ---- the tabs ----

    /// Owned and Shop are two sections of one list: a change between them scrolls to the other section.
    void OnTabPressed(int index)
    {
        var (from, to, before) = (shown, (Tab)index, left);
        if (from == to || from != Tab.New && to != Tab.New)
        {
            // New purchases join the owned items when the player returns to them: the list shouldn't move while he is in the shop.
            if (to == Tab.Owned && hasInventoryChanged) Fill();
            if (to == Tab.Shop) ScrollToShop();
            else ScrollToTop();
            return;
        }
        left = (from, scroll.Content.AnchoredPosition.Y);
        scroll.SetToTop();
        Fill();
        if (before.Tab == to) RestoreScrollPosition(before.Place);
        else if (to == Tab.Shop) ScrollToShop()?.Complete();
    }

    Sequence? ScrollToShop() => container.ScrollToHeader(1);

    public void ScrollToTop() => scroll.ScrollToTop();

    /// Debug command for tests: scrolls down until lazy loading brings no more rows.
    void ScrollToBottom()
    {
        if (!IsActiveAndEnabled) throw new InvalidOperationException("The list isn't open.");
        TorvaneCheatCommandInterop.WaitForCheatToFinish = true;
        Run(GoOn());

        IEnumerator GoOn()
        {
            for (int last = -1; container.Count - 1 > last && container.ScrollTo(last = container.Count - 1) is { } way;)
            {
                yield return way;
                yield return Wait.Seconds(0.2);
            }
            TorvaneCheatCommandInterop.CheatFinished = true;
            Output.Info("Finished scrolling");
        }
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        catalogue.Close();
        selectionDirty = true;
    }
}
