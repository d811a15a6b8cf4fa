using System.Globalization;
using System.Numerics;
using Tollmere.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The store itself: a stall under the player's purse, with a tab for each part of it.
public class StorePopup : StoreDynamicPanel
{
    /// Gifts stand out of their cards.
    const float RoomAbove = 40, RoomAboveLinked = 20;

    /// It is as wide as a phone, or in a wide window as a screen. The posts take something on both sides.
    const float Narrow = 726, Posts = 38;

    /// From the upper edge. In a wide window the purse hangs lower.
    const float Top = 170, WideTop = 212;

    readonly ScrollView scrollRect = null!;
    readonly Selector selector = null!;
    readonly ScrollAutoSelect autoSelect = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly StoreSynchronizedShineAnimationController shine = null!;
    readonly BackToTopButton backToTopButtonPrefab = null!;

    CompositeStoreData? storeData;
    bool isOutdated;
    List<EndlessOfferData> offers = [];

    /// A video was watched: there may be another.
    bool opensAtFree;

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
        // Something has ended, or the server sells something else now.
        this.Listen(UIEvent.RefreshStore, () => isOutdated = true, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountSet, () => isOutdated = true, whileEnabled: true);
        // One box may have held the last plant that another promises.
        this.Listen(GameEvent.SeedPackBoxClosed, () => isOutdated = true, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountUpdated, () =>
        {
            SetFreeBadge();
            // One has ended, or the next is heard of.
            isOutdated |= !EndlessOffers.SequenceEqual(offers);
        }, whileEnabled: true);
        // Somebody may come just now. What was claimed stays in sight.
        this.Listen(GameEvent.InviteRewardsUpdated, () => isOutdated |= Engine.Get<InviteManager>() is { ClaimableCount: > 0 }, whileEnabled: true);
        this.Listen(GameEvent.OnAdsRewardedReward, () => opensAtFree = true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override void SetData(object? data)
    {
        base.SetData(data);
        pendingBlocker.Clear();
        isOutdated = false;
        // Links name the store alone.
        if ((data is CompositeStoreData given ? StoreUtils.UpdateSales(given) : Engine.Get<StoreManager>()?.GetCompositeStore()) is not { } store) return;
        storeData = store;
        AnalyticsUtils.SetUIAnalyticsScreenID(Object);
        EventManager.Invoke(UIEvent.OnStoreOpened, storeData);
        Log.LogChannel($"Composite Store: {storeData.Name}", Log.Channel.Debug);
    }

    public override void Open()
    {
        ScrollToTop();
        if (opensAtFree && selector.FindIndex("Free") is >= 0 and var free)
        {
            selector.Set(free);
            scrollRect.MoveContentToAnchoredPos(GetScrollTabTargetPosition(free));
        }
        opensAtFree = false;
    }

    public void ScrollToTop() => scrollRect.SetToTop();

    /// For lessons that wait for what was bought.
    public void BlockInput(bool block) => pendingBlocker.BlockHidden(block);

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.OnStoreClosed, storeData);
    }

    public override bool IsWaiting => pendingBlocker.IsBlocking;
    public override bool OnBackPressed() => NUFManager.IsActive("NUFLoginReward");

    /// What has changed shows once nobody looks at a purchase any more, nor may try again what he has without an answer, nor just taps something.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!isOutdated || storeData is null || pendingBlocker.IsBlocking || PurchaseIds.IsAnyTried || Pointers.Held.Count > 0
            || Container.Instances.OfType<StoreButton>().Any(static button => button.IsAnimating)) return;
        isOutdated = false;
        storeData = StoreUtils.UpdateSales(storeData);
        Refresh();
    }

    protected override float Width => Rectangle.Width - 2 * Posts;

    public override void Refresh()
    {
        base.Refresh();
        bool isWide = Object.Parent?.Rectangle is { } window && window.Width > window.Height;
        (Rectangle.Width, Rectangle.AnchoredPosition) = isWide ? (CanvasLayers.WidestScreen, new Vector2(0, -WideTop)) : (Narrow, new(0, -Top));
        if (storeData is not { Enabled: true })
        {
            Log.LogChannel($"Store {storeData?.Name} is not enabled.");
            return;
        }
        Container.Clear();
        Container.PushSpace(RoomAbove);
        SetLayout(storeData);
        offers = EndlessOffers;
        shine.SetAnimationList(storeData);
        Container.ChildLayout = new ListLayout(padding: new(20, 24));
        Container.Push("", backToTopButtonPrefab);
        SinkTakenGift();
        Container.RefreshLayouts();
        SetSelector();
        SetFreeBadge();
    }

    /// The day's gift makes room for what can still be had, unless the big present waits there.
    void SinkTakenGift()
    {
        if (!Configs.LoginRewards.ResortClaimedGiftingTree || NUFManager.IsNUFFlowActive
            || Engine.Get<LoginRewardManager>() is { MonthlyRewardData.IsClaimable: true }) return;
        int gift = Container.FindIndex<StoreItemData>(static item => item is { IsClaimed: true, StoreFrontData.ContextName: "DailyRewardContext" });
        int last = Container.Layouts.ToList().FindLastIndex(static template => template is StoreButtonBundle);
        if (gift < 0 || last <= gift) return;
        // What keeps it apart from the bundles goes along.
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

    /// Over the tab with videos and offers: how many are new, or a dot.
    void SetFreeBadge()
    {
        int free = selector.FindIndex("Free");
        if (free < 0 || Engine.Get<AdsManager>() is not { } ads) return;
        selector.Tabs[free].SetBadge(!ads.ShouldShowBadge() ? "" : ads.BadgeCount > 0 ? $"{ads.BadgeCount}" : " ");
        selector.Tabs[free].SetBadgeColor(ads.BadgeCount > 0 ? Colors.NotificationRed : Colors.EnabledGreen);
    }

    void OnTabPressed(int index) => scrollRect.Goto(GetScrollTabTargetPosition(index));

    /// To a tab, or to something that is sold here: "target=Currency", "target=Daily_Reward". With "offset=100", that much above it shows, too.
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
            Container.ScrollTo(Container.FindIndex<StoreItemData>(item => item.Id == name || item.Name == name), -RoomAboveLinked - offset);
        }
    }
}
