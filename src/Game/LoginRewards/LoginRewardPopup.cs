using System.Collections;
using System.Numerics;
using Tollmere.Ads;
using Tollmere.Transactions;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;
using static Hollyrest.StringConstants;

namespace Hollyrest;

/// The popup of the login rewards: the gifts of a week, and the monthly present that they fill. Today's gift is claimed automatically.
public class LoginRewardPopup : Panel
{
    const int Columns = 4, GiftingTreeId = 2490;

    /// Limit for retries when the server doesn't give today's gift.
    const int MaxFailedClaims = 3;

    /// Seconds until tomorrow's card is highlighted, if there was nothing to claim.
    const double TomorrowHighlightDelay = 2;

    const float ColumnDistance = 176, RowDistance = 214;

    /// Aspect ratio from which the tree stands beside the week, and how far the purse between them extends to the right of the window's middle.
    const float MinWideAspectRatio = 1.2f, PurseReach = 232;

    /// Bounds of the week on a phone, where it lies below the tree, and its maximum scale below and beside the tree.
    const float WeekTop = 792, WeekBottom = 1580, WeekWidth = 826, MaxScaleBelowTree = 1.3f, MaxScaleBesideTree = 1.5f;

    /// Layout on a phone, from the window's upper edge: the tree, the sheet below it with its lawn, and the haze over the lower end of the tree's island.
    const float TreeTop = 62, SheetTop = 610, LawnHeight = 420, HazeTop = 734, HazeHeight = 130;

    /// Layout beside the week: distance of the tree from the window's lower edge, where a hill covers its foot, and its size.
    const float TreeBottomMargin = 50, TreeSize = 850;

    readonly Label popupTitle = null!;
    readonly ImageLoader giftingTreeImage = null!;
    readonly SceneObject container = null!;
    readonly LoginRewardItem itemLayout = null!;
    readonly LoginRewardNotifyGroup notifyGroup = null!;
    readonly MonthlyLoginProgressBar progressBar = null!;
    readonly LoginRewardGiftBox loginRewardGiftBox = null!;
    readonly MonthlyLoginRewardOverlay monthlyOverlay = null!;
    readonly CanvasGroup dailyGroup = null!;

    /// Containers of the week and of the monthly present, placed alike. Z-order: the background of the monthly reward lies between them.
    readonly List<Rectangle> pages = [];

    readonly Rectangle sheet = null!, besideSheet = null!, lawn = null!, haze = null!;

    /// Hill and full-height sheet, visible only while the tree stands beside the week.
    readonly List<SceneObject> beside = [];

    LoginRewardDailyAnimation dailyAnimation = null!;
    LoginRewardPopupData? data;
    bool rewardWasClaimed, isClaiming;
    int failedClaims;

    public readonly GiftTree GiftTree = null!;
    public readonly LoginRewardSubtitle Subtitle = null!;

    static LoginRewardManager? Manager => Engine.Get<LoginRewardManager>();

    public LoginRewardPopupData? PopupData => data;
    public CanvasGroup DailyGroup => dailyGroup;
    public List<LoginRewardItem> Items { get; } = [];

    /// Includes the gifts' animations, during which the popup's cards ignore taps.
    public override bool IsAnimating => base.IsAnimating || dailyAnimation.IsPlaying;

    /// False as soon as the popup starts to close.
    public bool IsOpen => this.Exists() && CanvasManager.Instance?.GetOpenPopupOfType<LoginRewardPopup>() == this;

    public override void OnCreate() => dailyAnimation = Get<LoginRewardDailyAnimation>()!;

    public override void OnEnable()
    {
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
        EventManager.Invoke(AudioEvent.OnGivingTreeAppear);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        rewardWasClaimed = this.data.Daily.IsClaimable;
        (dailyGroup.Alpha, dailyGroup.Interactable, dailyGroup.BlocksPointer) = (1, true, true);
        popupTitle.Text = LoginRewards.PopupTitle;
        giftingTreeImage.SetData(Images.GetImage(GiftingTreeId));
        ShowProgress();
        monthlyOverlay.SetData(this.data.Monthly.RewardTrackData.GetRewards(0) ?? []);
        EventManager.Invoke(NUFEvent.LoginRewardOpened);
        EventManager.Invoke(AnalyticsEvent.OnLoginRewardPopupOpened);
        Run(WaitToClaim());
    }

    public override void Refresh()
    {
        base.Refresh();
        Arrange();
    }

    void Arrange()
    {
        var window = Rectangle.Size;
        bool isWide = window.X > MinWideAspectRatio * window.Y;
        sheet.Object.ActiveSelf = haze.Object.ActiveSelf = !isWide;
        beside.ForEach(part => part.ActiveSelf = isWide);
        if (isWide) ArrangeBesideTree(window);
        else ArrangeBelowTree(window);
        monthlyOverlay.Arrange(window.X);
    }

    void ArrangeBesideTree(Vector2 window)
    {
        float page = window.X / 2 - PurseReach, scale = MathF.Min(MaxScaleBesideTree, page / WeekWidth);
        PlaceWeek(new((window.X - page) / 2, (WeekTop + WeekBottom - window.Y) / 2 * scale), scale);
        besideSheet.OffsetMin = new(window.X - page, 0);
        PlaceTree(new((window.X - page) / 2 / window.X, 0), TreeBottomMargin, MathF.Min(window.X - page, window.Y) / TreeSize);
    }

    /// The larger the week, the smaller the tree above it.
    void ArrangeBelowTree(Vector2 window)
    {
        float scale = Math.Clamp(window.X / WeekWidth, 1, MaxScaleBelowTree), above = (WeekBottom - scale * (WeekBottom - WeekTop)) / WeekTop;
        PlaceWeek(new(0, (WeekBottom - window.Y / 2) * (scale - 1)), scale);
        PlaceTree(new(0.5f, 1), -TreeTop * above, above);
        (sheet.OffsetMax, lawn.Height) = (new(0, -SheetTop * above), LawnHeight * above);
        (haze.AnchoredPosition, haze.Height) = (new(0, -HazeTop * above), HazeHeight * above);
    }

    void PlaceWeek(Vector2 position, float scale)
    {
        foreach (var page in pages) (page.AnchoredPosition, page.Object.LocalScale) = (position, new(scale));
    }

    void PlaceTree(Vector2 anchor, float height, float scale)
    {
        var tree = GiftTree.Rectangle;
        (tree.AnchorMin, tree.AnchorMax, tree.Pivot) = (anchor, anchor, new(0.5f, anchor.Y));
        (tree.AnchoredPosition, tree.Object.LocalScale) = (new(0, height), new(scale));
    }

    void ShowProgress()
    {
        Subtitle.Show(data!.Daily);
        ShowDays();
        notifyGroup.SetData(data.Daily);
        progressBar.SetData(data.Monthly);
        loginRewardGiftBox.SetData(data);
    }

    /// The last day has room for more.
    void ShowDays()
    {
        foreach (var item in Items) item.Object.Destroy();
        Items.Clear();
        foreach (var day in data!.Daily.Items)
        {
            var item = CreateUtils.AddChild(container, itemLayout.Object).Get<LoginRewardItem>()!;
            (item.RectTransform.AnchorMin, item.RectTransform.AnchorMax, item.RectTransform.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
            item.RectTransform.AnchoredPosition = new(day.Index % Columns * ColumnDistance, -day.Index / Columns * RowDistance);
            if (day.Index == data.Daily.RewardTrackData.Count - 1)
                item.RectTransform.Width = Columns * ColumnDistance - day.Index % Columns * ColumnDistance - (ColumnDistance - item.RectTransform.Width);
            item.SetData(day);
            Items.Add(item);
        }
        GiftTree.Show(data.Daily.Items.Count(static day => day is { IsComplete: false, IsReachable: true }));
    }

    public LoginRewardItem? GetLoginRewardItem(int index) => Items.Find(item => item.DataIndex == index);

    // ---- today's gift ----

    /// Claims today's gift once the tree has loaded and no other popup lies above it, so that the player sees the gift fall.
    IEnumerator WaitToClaim()
    {
        yield return null;
        while (isClaiming || IsAnimating || giftingTreeImage.IsPending || CanvasManager.Instance?.TopPopup != Object) yield return null;
        Claim();
    }

    async void Claim()
    {
        if (isClaiming || Manager is not { } manager || data is not { } shown) return;
        isClaiming = true;
        try
        {
            int day = shown.Daily.RewardTrackData.NextRewardIndex;
            var rewards = await manager.TryClaimDaily();
            if (rewards is null && manager.DailyRewardData is { IsClaimable: true }) failedClaims++;
            NUFManager.SaveFlag(SaveKeys.NUFFlags.ClaimedDailyReward, true);
            if (rewards is { Count: > 0 })
            {
                // Race condition: at midnight the next gift may have become available. OnUpdate shows that as new data.
                if (this.Exists() && manager is { DailyRewardData: { IsClaimable: false } daily, MonthlyRewardData: { } monthly })
                {
                    data = shown with { Daily = daily, Monthly = monthly };
                    // The subtitle counts the days left, and the first claim of a week uses one up.
                    Subtitle.Show(daily);
                }
                if (shown.Item is { } listing) Engine.Get<StoreManager>()?.OnStoreItemPurchased(listing);
                if (!IsOpen)
                {
                    EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards);
                    // The gift has filled the monthly present, so the popup is queued again.
                    if (manager.MonthlyRewardData is { IsClaimable: true }) manager.QueueMonthlyReward(shown.Item);
                    else manager.TryShowNextRewardPopup();
                    return;
                }
                var today = GetLoginRewardItem(day);
                if (today is not null) await dailyAnimation.OpenGift(rewards, today);
                // Order: seed boxes open before the check mark flies on, and the player is asked to plant trees last.
                await RewardOpener.Open(rewards.Where(LineItemUtils.IsSeedPackBox));
                await Wait.While(() => IsOpen && CanvasManager.Instance?.TopPopup != Object);
                if (IsOpen) await dailyAnimation.ShowNextDay(today, GetLoginRewardItem(day + 1));
                await RewardOpener.Open(rewards.Where(LineItemUtils.IsTrees));
                // The popup was closed before the full monthly present came forward.
                if (!IsOpen && manager.MonthlyRewardData is { IsClaimable: true })
                {
                    manager.QueueMonthlyReward(shown.Item);
                    return;
                }
            }
            if (IsOpen && manager.MonthlyRewardData is { IsClaimable: true }) dailyAnimation.BeginMonthlyRewardTransition();
            else if (IsOpen)
            {
                Subtitle.Flash();
                if (rewards is not { Count: > 0 }) _ = Tweens.After(TomorrowHighlightDelay, ShowTomorrow).With(this);
            }
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally
        {
            isClaiming = false;
            EventManager.Invoke(NUFEvent.LoginRewardClaimed);
        }
    }

    void ShowTomorrow() => Items.Find(static day => day.LoginRewardItemData is { IsTomorrow: true })?.StartLoopingBannerSheenSequence();

    /// Shows new data: after midnight, or when the server reports a claim whose response was lost.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (data is null || isClaiming || IsAnimating || Manager is not { DailyRewardData: { } daily, MonthlyRewardData: { } monthly }) return;
        // Lost response: the monthly reward was credited, and the waiting present has nothing left to open.
        if (loginRewardGiftBox.IsWaiting && !monthly.IsClaimable && CanvasManager.Instance?.TopPopup == Object) OnClosePressed();
        if (dailyAnimation.IsOpeningPresent || daily == data.Daily) return;
        var news = data with { Daily = daily, Monthly = monthly, Delay = 0 };
        if (daily.IsClaimable && !data.Daily.IsClaimable) SetData(news);
        else
        {
            data = news;
            ShowProgress();
            if (daily.IsClaimable && failedClaims is > 0 and < MaxFailedClaims) Run(WaitToClaim());
            else if (monthly.IsClaimable && (!daily.IsClaimable || failedClaims > 0)) dailyAnimation.BeginMonthlyRewardTransition();
        }
    }

    // ---- presses ----

    public void OnGiftBoxTapped()
    {
        if (data?.Monthly is not { IsCompleted: false, RewardTrackData: var track }) return;
        var contents = new RewardInfoPopup.Data(LoginRewards.ItemsInTheGiftBox, "", track.GetRewards(0) ?? [], RewardTrackData: track);
        CanvasManager.Instance?.OpenPopup<RewardInfoPopup>(contents);
    }

    public void OnOpenPressed() => loginRewardGiftBox.Open();

    /// Claims today's gift even if the player closes the popup before it has fallen.
    public override void OnClosePressed()
    {
        if (Manager is { DailyRewardData.IsClaimable: true }) Claim();
        base.OnClosePressed();
        Manager?.TryShowNextRewardPopup();
        if (rewardWasClaimed && Configs.Ads.RvPostGiftingTreeEnabled) Engine.Get<AdsManager>()?.TryShowBonusAdsPopup(ConstAdsPlacements.DailyBonus, Object);
        rewardWasClaimed = false;
    }

    public override bool OnBackPressed()
    {
        OnClosePressed();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        giftingTreeImage.Clear();
        loginRewardGiftBox.Clear();
        monthlyOverlay.Clear();
        GiftTree.Clear();
        (data, failedClaims) = (null, 0);
    }
}
