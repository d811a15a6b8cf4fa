using Tollmere.Econ;

namespace Hollyrest;

/// The nursery, with a tab for the player's plants and one for all garden items.
public class NurseryScreen : Panel, IFooterHandler
{
    public const int MyNurseryTabIndex = 0, AllItemsTabIndex = 1;

    /// Seconds between two requests for the current amount of water.
    const double WaterPollSeconds = 60;

    readonly MyNurseryPanel myNurseryPanel = null!;
    readonly NurseryAllItemsPanel nurseryAllItemsPanel = null!;
    readonly Selector selector = null!;
    readonly CurrencyBadge waterBadge = null!, wateringCanBadge = null!;

    /// Replaces the tabs while collections are disabled.
    readonly SceneObject title = null!;

    int selectorIndex;
    double nextPollTime;

    public bool IsMyNurseryShown => selectorIndex == MyNurseryTabIndex;

    static InventoryData? Inventory => GlobalData.UserData?.Inventory;
    static bool IsCollectionEnabled => GameConstants.Configs.Nurture.CollectionEnabled;

    public override void OnCreate()
    {
        selector.OnTabPressed = OnTabPressed;
        this.Listen(GameEvent.OnInventoryChanged, RefreshTabBadge);
        this.Listen(GameEvent.OnClaimCollectionPrize, RefreshTabBadge, whileEnabled: true);
        this.Listen(UIEvent.OnItemDetailsOpened, TrackItem, whileEnabled: true);
        this.Listen(GameEvent.OnSeedPackSelected, OnSeedPackSelected, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        myNurseryPanel.SetData(data);
        nurseryAllItemsPanel.SetData(data);
        title.ActiveSelf = !IsCollectionEnabled;
        selector.SetActive(IsCollectionEnabled);
        if (!IsCollectionEnabled)
        {
            SetTab(AllItemsTabIndex);
            return;
        }
        selector.SetData(Selector.ToBasicData(GameConstants.Selectors.Nursery, "NurseryTab"));
        SetLanding();
    }

    /// Opens the tab with the player's plants on the first visit, in the tutorial, and if something can be grown; otherwise the tab of the last visit.
    void SetLanding()
    {
        if (selector.SelectedIndex != Selector.InvalidSelectedIndex && !NurtureUtils.HasSomethingToGrow() && !NUFManager.IsActive("NUFNurture"))
        {
            TrackTab(selectorIndex);
            return;
        }
        ChooseMyNursery();
    }

    void ChooseMyNursery()
    {
        selector.Set(MyNurseryTabIndex);
        SetTab(MyNurseryTabIndex);
    }

    /// Opens the tab with the player's plants, for links that lead there.
    public void ShowMyNursery()
    {
        if (IsCollectionEnabled && !IsMyNurseryShown) ChooseMyNursery();
    }

    public void OnTabPressed(int index)
    {
        if (index != selectorIndex) SetTab(index);
        else if (index == MyNurseryTabIndex) myNurseryPanel.ScrollToTop();
    }

    public void SetTab(int index)
    {
        selectorIndex = index;
        myNurseryPanel.SetActive(index == MyNurseryTabIndex);
        nurseryAllItemsPanel.SetActive(index == AllItemsTabIndex);
        if (index != MyNurseryTabIndex) waterBadge.ForceCloseTooltip();
        Refresh();
        TrackTab(index);
    }

    static void TrackTab(int index) =>
        EventManager.Invoke(index == MyNurseryTabIndex ? AnalyticsEvent.OnNurseryShowMyNursery : AnalyticsEvent.OnNurseryShowAllItems);

    void TrackItem(object? item)
    {
        if (item is int id) EventManager.Invoke(AnalyticsEvent.OnNurseryTapItem, (IsMyNurseryShown ? StringConstants.MyNursery : StringConstants.AllItems, id));
    }

    /// Without water, no seed can be planted.
    void OnSeedPackSelected()
    {
        if (Inventory?.GetCount(Table.Currency, Currency.Water) == 0) waterBadge.ShowTooltip();
    }

    /// Polls the balance every minute: water refills on the server, which sends no message about it.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Loop.UnscaledNow < nextPollTime || Inventory is not { } inventory) return;
        nextPollTime = Loop.UnscaledNow + WaterPollSeconds;
        if (!LineItemUtils.GetCurrencyItemIsMaxOut(inventory.GetLineItem(Table.Currency, Currency.Water))) _ = Engine.Get<UserManager>()?.ReconcileWallet();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (IsMyNurseryShown) myNurseryPanel.Refresh();
        else nurseryAllItemsPanel.Refresh();
        RefreshTabBadge();
    }

    /// Shows the player's water and watering cans. The cans are hidden until the tutorial has explained them.
    public static void ShowWater(CurrencyBadge waterBadge, CurrencyBadge wateringCanBadge)
    {
        if (Inventory is not { } inventory) return;
        var cans = inventory.GetLineItem(Table.Currency, Currency.WateringCan);
        waterBadge.SetData(inventory.GetLineItem(Table.Currency, Currency.Water));
        wateringCanBadge.SetData(cans);
        wateringCanBadge.SetActive(cans.c > 0 && NurtureWateringCanButton.HasSeenTutorial);
    }

    public void RefreshTabBadge()
    {
        if (Inventory is null) return;
        ShowWater(waterBadge, wateringCanBadge);
        if (selector.Tabs is not [{ Badge: { } badge }, ..]) return;
        bool canClaim = NurtureUtils.CanClaimCollectionPrize();
        int count = GetBadgeCount(NurtureUtils.HasSomethingToGrow(), canClaim);
        badge.SetActive(count > 0);
        badge.Set(count, hideAtZero: true);
        badge.SetColor(canClaim ? GameConstants.Colors.NotificationRed : GameConstants.Colors.Azure);
    }

    static int GetBadgeCount(bool canGrowOrStart, bool canClaim) => canClaim ? NurtureUtils.GetClaimableCollectionCount() : canGrowOrStart ? 1 : 0;

    public void OnFooterPressed() => OnTabPressed(selectorIndex);

    public override void HandleLink(string link) { }

    public override void OnDisable()
    {
        base.OnDisable();
        waterBadge.ForceCloseTooltip();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.OnNurseryScreenClosed, Object);
    }

    public override void Clear()
    {
        base.Clear();
        nurseryAllItemsPanel.Clear();
    }
}
