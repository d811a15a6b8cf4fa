using System.Collections;
using Aldervane.Torvane;

namespace Hollyrest;

/// Everything there is for gardens: what is new, what the player owns, and what can be bought.
public class NurseryAllItemsPanel : Layout
{
    enum Tab { New, Owned, Shop }

    static readonly List<FilterType> filterTypes =
    [
        FilterType.Category, FilterType.Climate, FilterType.Color, FilterType.Material,
        FilterType.Pattern, FilterType.Style, FilterType.Trait, FilterType.Type,
    ];

    /// Further rows come when so much of the list is left.
    const float NearTheEnd = 0.1f;
    const int EnoughToScroll = 18;

    readonly Container container = null!;
    readonly ScrollView scroll = null!;
    readonly NurseryItemButton itemButtonTemplate = null!;
    readonly LabelLayout headerTemplate = null!;
    readonly NurseryWarningLayout nullSearchWarning = null!;
    readonly SearchBar searchBar = null!;
    readonly Selector selector = null!;
    readonly ScrollAutoSelect autoSelect = null!;

    /// The bar stands out from the list while its filters are open.
    readonly ToggleAlpha searchBarToggleAnim = null!;

    readonly NurseryCatalogue catalogue = new();
    bool selectionDirty = true, hasInventoryChanged;

    /// By now the selector may have another.
    Tab shown;

    /// Where the player was in the list that he sees no more.
    (Tab Tab, float Place) left;

    /// Where he was, by the first row in sight and how many there were, while the list is made anew for another window.
    (int First, int Count)? kept;

    bool IsNarrowed => catalogue.Filters.Count > 0;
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
            Renew();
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

    /// Another list has to be looked up. Whoever was in the shop begins with what he owns.
    public void SetSelectionDirty()
    {
        if (Selected == Tab.Shop)
        {
            selector.Set((int)Tab.Owned);
            scroll.SetToTop();
        }
        Renew();
    }

    void Renew()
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
            if (kept is { } place) GoBackTo(place.First, place.Count);
            else if (Selected == Tab.Shop) ScrollToShop();
            kept = null;
        }
        else if (hasInventoryChanged && IsProvenWrong())
        {
            float place = scroll.Content.AnchoredPosition.Y;
            Fill();
            GoBackTo(place);
        }
        else container.Refresh();
    }

    /// He reads that he has nothing like it, and has just bought it.
    bool IsProvenWrong() => Selected != Tab.New && container.FindInstance(nullSearchWarning) is not null && catalogue.GetOwned().Count > 0;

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
        EndWhenComplete();
        container.UpdateLayouts();
        autoSelect.SetData(Selected == Tab.New ? new List<int>() : [-1, -1, container.Headers[1]]);
    }

    // ---- the lists ----

    void PushNew()
    {
        int shown = 0;
        // A list that is too short to be scrolled would never get longer.
        while (shown < EnoughToScroll && catalogue.NextNew() is { Count: > 0 } days)
            foreach (var (day, items) in days)
            {
                PushDay(day, items);
                shown += items.Count;
            }
        if (shown == 0) PushWarning(IsNarrowed ? StringConstants.NurseryWarnings.NewArrivalsWarning : StringConstants.NurseryWarnings.NothingNew);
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
        PushSection(catalogue.NextToBuy(), catalogue.HasAnyToBuy && owned.Count > 0 ? StringConstants.NurseryWarnings.AllOwned : StringConstants.NurseryWarnings.ShopWarning);
    }

    /// With what had come by then while he scrolled.
    void GoBackTo(float place)
    {
        while (HasMore && container.ContentSize.Y - container.ViewSize.Y < place) PushMore();
        scroll.SetToVerticalPosition(place);
    }

    void GoBackTo(int first, int count)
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

    /// The last row has to come up from behind the footer.
    void EndWhenComplete()
    {
        if (HasMore) return;
        container.ChildLayout = new ListLayout();
        container.PushSpace(ScreenFrame.FooterHeight);
    }

    void OnScrolled()
    {
        if (HasMore && Object.IsActive && !selectionDirty && scroll.NormalizedPosition.Y <= NearTheEnd) PushMore();
    }

    void PushMore()
    {
        if (Selected == Tab.New)
        {
            foreach (var (day, items) in catalogue.NextNew()) PushDay(day, items);
        }
        else if (catalogue.NextToBuy() is { Count: > 0 } more) PushItems(more);
        EndWhenComplete();
    }

    // ---- the tabs ----

    /// What the player owns and what there is to buy stand in one list.
    void OnTabPressed(int index)
    {
        var (from, to, before) = (shown, (Tab)index, left);
        if (from == to || from != Tab.New && to != Tab.New)
        {
            // What has been bought since stands there by now. While he looks at the shop, the list doesn't move.
            if (to == Tab.Owned && hasInventoryChanged) Fill();
            if (to == Tab.Shop) ScrollToShop();
            else ScrollToTop();
            return;
        }
        left = (from, scroll.Content.AnchoredPosition.Y);
        scroll.SetToTop();
        Fill();
        if (before.Tab == to) GoBackTo(before.Place);
        else if (to == Tab.Shop) ScrollToShop();
    }

    void ScrollToShop() => container.ScrollToHeader(1);

    public void ScrollToTop() => scroll.ScrollToTop();

    /// For tests: the list gets longer on the way, and this goes on until there is no more.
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
