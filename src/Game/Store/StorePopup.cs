using System.Globalization;
using System.Numerics;
using Tollmere.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The store: a list of items with tabs, below the currency button.
public class StorePopup : StoreDynamicPanel
{
    /// Space above the list and above a linked item, since some pictures reach beyond their cards.
    const float TopPadding = 40, LinkedItemTopPadding = 20;

    /// Width in a portrait window, and width of the post on each side of the list. In landscape, the popup is as wide as a screen.
    const float PortraitWidth = 726, PostWidth = 38;

    /// Distance from the upper edge, in portrait and in landscape, where the currency button hangs lower.
    const float Top = 170, LandscapeTop = 212;

    readonly ScrollView scrollRect = null!;
    readonly Selector selector = null!;
    readonly ScrollAutoSelect autoSelect = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly StoreSynchronizedShineAnimationController shine = null!;
    readonly BackToTopButton backToTopButtonPrefab = null!;

    CompositeStoreData? storeData;
    bool isOutdated;
    List<EndlessOfferData> offers = [];

    /// Opens the store at the tab with videos, since another one may be available after the first.
    bool shouldOpenFreeTab;

    public override void OnCreate()
    {
        base.OnCreate();
        selector.OnTabPressed += OnTabPressed;
        this.Listen(UIEvent.OnCurrencyButtonPressed, OnClosePressed, whileEnabled: true);
        this.Listen(UIEvent.OnStoreTransactionPending, () =>
        {
            if (CanvasManager.Instance?.TopPopup == Object) pendingBlocker.Block(true);
        }, whileEnabled: true);
        this.Listen(UIEvent.OnStoreTransactionFinished, pendingBlocker.DisableScrim, whileEnabled: true);
        // An item has expired, or the server has sent other listings.
        this.Listen(UIEvent.RefreshStore, () => isOutdated = true, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountSet, () => isOutdated = true, whileEnabled: true);
        // The opened box may have contained the last new plant that another box guarantees.
        this.Listen(GameEvent.SeedPackBoxClosed, () => isOutdated = true, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountUpdated, () =>
        {
            UpdateFreeTabBadge();
            isOutdated |= !EndlessOffers.SequenceEqual(offers);
        }, whileEnabled: true);
        // Refreshes only if there are rewards to claim, so that a row stays visible after its reward was claimed.
        this.Listen(GameEvent.InviteRewardsUpdated, () => isOutdated |= Engine.Get<InviteManager>() is { ClaimableCount: > 0 }, whileEnabled: true);
        this.Listen(GameEvent.OnAdsRewardedReward, () => shouldOpenFreeTab = true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override void SetData(object? data)
    {
        base.SetData(data);
        pendingBlocker.Clear();
        isOutdated = false;
        // Links open the store without data.
        if ((data is CompositeStoreData given ? StoreUtils.UpdateSales(given) : Engine.Get<StoreManager>()?.GetCompositeStore()) is not { } store) return;
        storeData = store;
        AnalyticsUtils.SetUIAnalyticsScreenID(Object);
        EventManager.Invoke(UIEvent.OnStoreOpened, storeData);
        Log.LogChannel($"Composite Store: {storeData.Name}", Log.Channel.Debug);
    }

    public override void Open()
    {
        ScrollToTop();
        if (shouldOpenFreeTab && selector.FindIndex("Free") is >= 0 and var free)
        {
            selector.Set(free);
            scrollRect.Goto(GetScrollTabTargetPosition(free)).Complete();
        }
        shouldOpenFreeTab = false;
    }

    public void ScrollToTop() => scrollRect.SetToTop();

    /// Lets the tutorial block the store while it waits for a purchase.
    public void BlockInput(bool block) => pendingBlocker.BlockHidden(block);

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.OnStoreClosed, storeData);
    }

    public override bool IsWaiting => pendingBlocker.IsBlocking;
    public override bool OnBackPressed() => NUFManager.IsActive("NUFLoginReward");

    /// Postpones a refresh while a purchase is pending, animated or open for a retry, and while a finger is down: no button may move away from under it.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isOutdated || storeData is null || pendingBlocker.IsBlocking || PurchaseIds.IsRetryLikely || Pointers.Held.Count > 0
            || Container.Instances.OfType<StoreButton>().Any(static button => button.IsAnimating)) return;
        isOutdated = false;
        storeData = StoreUtils.UpdateSales(storeData);
        Refresh();
    }

    protected override float Width => Rectangle.Width - 2 * PostWidth;

    public override void Refresh()
    {
        base.Refresh();
        bool isWide = Object.Parent?.Rectangle is { } window && window.Width > window.Height;
        (Rectangle.Width, Rectangle.AnchoredPosition) = isWide ? (CanvasLayers.MaxScreenWidth, new Vector2(0, -LandscapeTop)) : (PortraitWidth, new(0, -Top));
        if (storeData is not { Enabled: true })
        {
            Log.LogChannel($"Store {storeData?.Name} is not enabled.");
            return;
        }
        Container.Clear();
        Container.PushSpace(TopPadding);
        SetLayout(storeData);
        offers = EndlessOffers;
        shine.SetAnimationList(storeData);
        Container.ChildLayout = new ListLayout(padding: new(20, 24));
        Container.Push("", backToTopButtonPrefab);
        MoveClaimedGiftDown();
        Container.RefreshLayouts();
        SetSelector();
        UpdateFreeTabBadge();
    }

    /// Moves the claimed daily gift below the bundles, unless the monthly reward is waiting there.
    void MoveClaimedGiftDown()
    {
        if (!Configs.LoginRewards.ResortClaimedGiftingTree || NUFManager.IsNUFFlowActive
            || Engine.Get<LoginRewardManager>() is { MonthlyRewardData.IsClaimable: true }) return;
        int gift = Container.FindIndex<StoreItemData>(static item => item is { IsClaimed: true, StoreFrontData.ContextName: "DailyRewardContext" });
        int last = Container.Layouts.ToList().FindLastIndex(static template => template is StoreButtonBundle);
        if (gift < 0 || last <= gift) return;
        // The space between the gift and the bundles moves with it.
        if (Container[gift + 1] is null) StorePopupAnimation.MoveStoreItemBellowIndex(Container, gift + 1, last);
        StorePopupAnimation.MoveStoreItemBellowIndex(Container, gift, last);
    }

    // ---- tabs ----

    void SetSelector()
    {
        int selected = selector.SelectedIndex;
        selector.SetActive(SelectorTabs.Count > 0);
        selector.SetData(SelectorTabs.Keys.Select(static name => new SelectorTabData(name, Loc.Get(name, name))).ToList());
        autoSelect.SetData(SelectorTabs.Values.ToList());
        selector.Set(Math.Max(0, selected));
    }

    /// Badge on the tab with videos and offers: the number of new ones, or a dot if all have been seen.
    void UpdateFreeTabBadge()
    {
        int free = selector.FindIndex("Free");
        if (free < 0 || Engine.Get<AdsManager>() is not { } ads) return;
        selector.Tabs[free].SetBadge(!ads.ShouldShowBadge() ? "" : ads.BadgeCount > 0 ? $"{ads.BadgeCount}" : " ");
        selector.Tabs[free].SetBadgeColor(ads.BadgeCount > 0 ? Colors.NotificationRed : Colors.EnabledGreen);
    }

    void OnTabPressed(int index) => scrollRect.Goto(GetScrollTabTargetPosition(index));

    /// Scrolls to a tab or an item: "target=Currency", "target=Daily_Reward". "offset=100" leaves that many more units visible above the item.
    public override void HandleLink(string link)
    {
        if (string.IsNullOrEmpty(link)) return;
        var query = WebUtils.ParseQueryString(link);
        if (query.GetValueOrDefault("target") is not { } target)
        {
            Log.LogError($"Failed to find the element to link to from link {link}", Log.Channel.Release);
            return;
        }
        Refresh();
        if (SelectorTabs.Keys.ToList().IndexOf(target) is >= 0 and var tab) scrollRect.MoveContentToAnchoredPos(GetScrollTabTargetPosition(tab));
        else
        {
            float.TryParse(query.GetValueOrDefault("offset"), CultureInfo.InvariantCulture, out float offset);
            string name = Uri.UnescapeDataString(target);
            Container.ScrollTo(Container.FindIndex<StoreItemData>(item => item.Id == name || item.Name == name), -LinkedItemTopPadding - offset);
        }
    }
}
