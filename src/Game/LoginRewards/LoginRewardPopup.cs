using System.Collections;
using System.Numerics;
using Tollmere.Ads;
using Tollmere.Transactions;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;
using static Hollyrest.StringConstants;

namespace Hollyrest;

/// The gifts of a week, and the big present that they fill. Today's comes off the tree by itself.
public class LoginRewardPopup : Panel
{
    const int Columns = 4, GiftingTreeId = 2490;

    /// So often a gift is asked for that the server doesn't give.
    const int MostVainClaims = 3;

    /// Until tomorrow's gift draws the eye of whoever has nothing to fetch.
    const double LooksAhead = 2;

    const float Apart = 176, Below = 214;

    /// From this shape of the window on the tree stands beside the week. The purse hangs between them, and reaches so far to the right of the middle.
    const float Wide = 1.2f, PurseReach = 232;

    /// The week as it lies below the tree on a phone, and how much larger it becomes where there is room.
    const float WeekTop = 792, WeekBottom = 1580, WeekWidth = 826, Larger = 1.3f, LargestBeside = 1.5f;

    /// From the upper edge of a phone: the tree, the sheet below it with some green, and the haze in which its island ends.
    const float TreeTop = 62, SheetTop = 610, LawnHeight = 420, HazeTop = 734, HazeHeight = 130;

    /// Beside the week the tree stands behind a hill, so far above the lower edge.
    const float TreeFoot = 50, TreeSize = 850;

    readonly Label popupTitle = null!;
    readonly ImageLoader giftingTreeImage = null!;
    readonly SceneObject container = null!;
    readonly LoginRewardItem itemLayout = null!;
    readonly LoginRewardNotifyGroup notifyGroup = null!;
    readonly MonthlyLoginProgressBar progressBar = null!;
    readonly LoginRewardGiftBox loginRewardGiftBox = null!;
    readonly MonthlyLoginRewardOverlay monthlyOverlay = null!;
    readonly CanvasGroup dailyGroup = null!;

    /// The week and the big present, in front of whatever comes between them.
    readonly List<Rectangle> pages = [];

    readonly Rectangle sheet = null!, besideSheet = null!, lawn = null!, haze = null!;

    /// A hill, and a sheet that goes from top to bottom.
    readonly List<SceneObject> beside = [];

    LoginRewardDailyAnimation dailyAnimation = null!;
    LoginRewardPopupData? data;
    bool rewardWasClaimed, isClaiming;
    int vainClaims;

    public readonly GiftTree GiftTree = null!;
    public readonly LoginRewardSubtitle Subtitle = null!;

    static LoginRewardManager? Manager => Engine.Get<LoginRewardManager>();

    public LoginRewardPopupData? PopupData => data;
    public CanvasGroup DailyGroup => dailyGroup;
    public List<LoginRewardItem> Items { get; } = [];

    /// While gifts are on their way they can't be looked at.
    public override bool IsAnimating => base.IsAnimating || dailyAnimation.IsPlaying;

    /// No longer when it is on its way out.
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
        bool isWide = window.X > Wide * window.Y;
        sheet.Object.ActiveSelf = haze.Object.ActiveSelf = !isWide;
        beside.ForEach(part => part.ActiveSelf = isWide);
        if (isWide) StandBeside(window);
        else StandBelow(window);
        monthlyOverlay.Arrange(window.X);
    }

    void StandBeside(Vector2 window)
    {
        float page = window.X / 2 - PurseReach, scale = MathF.Min(LargestBeside, page / WeekWidth);
        PlaceWeek(new((window.X - page) / 2, (WeekTop + WeekBottom - window.Y) / 2 * scale), scale);
        besideSheet.OffsetMin = new(window.X - page, 0);
        PlaceTree(new((window.X - page) / 2 / window.X, 0), TreeFoot, MathF.Min(window.X - page, window.Y) / TreeSize);
    }

    /// The larger the week, the smaller the tree above it.
    void StandBelow(Vector2 window)
    {
        float scale = Math.Clamp(window.X / WeekWidth, 1, Larger), above = (WeekBottom - scale * (WeekBottom - WeekTop)) / WeekTop;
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
            item.RectTransform.AnchoredPosition = new(day.Index % Columns * Apart, -day.Index / Columns * Below);
            if (day.Index == data.Daily.RewardTrackData.Count - 1)
                item.RectTransform.Width = Columns * Apart - day.Index % Columns * Apart - (Apart - item.RectTransform.Width);
            item.SetData(day);
            Items.Add(item);
        }
        GiftTree.Show(data.Daily.Items.Count(static day => day is { IsComplete: false, IsReachable: true }));
    }

    public LoginRewardItem? GetLoginRewardItem(int index) => Items.Find(item => item.DataIndex == index);

    // ---- today's gift ----

    /// It is to be seen as it falls, so whatever lies above the tree goes first.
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
            if (rewards is null && manager.DailyRewardData is { IsClaimable: true }) vainClaims++;
            NUFManager.SaveFlag(SaveKeys.NUFFlags.ClaimedDailyReward, true);
            if (rewards is { Count: > 0 })
            {
                // Midnight may have brought the next one meanwhile, which is news.
                if (this.Exists() && manager is { DailyRewardData: { IsClaimable: false } daily, MonthlyRewardData: { } monthly })
                {
                    data = shown with { Daily = daily, Monthly = monthly };
                    // The first of a week has just been one of its days.
                    Subtitle.Show(daily);
                }
                if (shown.Item is { } listing) Engine.Get<StoreManager>()?.OnStoreItemPurchased(listing);
                if (!IsOpen)
                {
                    EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards);
                    // It has filled the big present, which is worth coming back for.
                    if (manager.MonthlyRewardData is { IsClaimable: true }) manager.ShowPresent(shown.Item);
                    else manager.TryShowNextRewardPopup();
                    return;
                }
                var today = GetLoginRewardItem(day);
                if (today is not null) await dailyAnimation.OpenGift(rewards, today);
                // What is in a box is looked at first, and a tree planted last.
                await Unpacking.Open(rewards.Where(LineItemUtils.IsSeedPackBox));
                await Wait.While(() => IsOpen && CanvasManager.Instance?.TopPopup != Object);
                if (IsOpen) await dailyAnimation.GoOn(today, GetLoginRewardItem(day + 1));
                await Unpacking.Open(rewards.Where(LineItemUtils.IsTrees));
                // Whoever has left as it filled up hasn't seen it.
                if (!IsOpen && manager.MonthlyRewardData is { IsClaimable: true })
                {
                    manager.ShowPresent(shown.Item);
                    return;
                }
            }
            if (IsOpen && manager.MonthlyRewardData is { IsClaimable: true }) dailyAnimation.BeginMonthlyRewardTransition();
            else if (IsOpen)
            {
                Subtitle.Flash();
                if (rewards is not { Count: > 0 }) _ = Tweens.After(LooksAhead, ShowTomorrow).With(this);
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

    /// Midnight has brought the next one, or the server tells late what it has given.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (data is null || isClaiming || IsAnimating || Manager is not { DailyRewardData: { } daily, MonthlyRewardData: { } monthly }) return;
        // Nothing is left in a present that was given without an answer.
        if (loginRewardGiftBox.IsWaiting && !monthly.IsClaimable && CanvasManager.Instance?.TopPopup == Object) OnClosePressed();
        if (dailyAnimation.IsOpeningPresent || daily == data.Daily) return;
        var news = data with { Daily = daily, Monthly = monthly, Delay = 0 };
        if (daily.IsClaimable && !data.Daily.IsClaimable) SetData(news);
        else
        {
            data = news;
            ShowProgress();
            if (daily.IsClaimable && vainClaims is > 0 and < MostVainClaims) Run(WaitToClaim());
            else if (monthly.IsClaimable && (!daily.IsClaimable || vainClaims > 0)) dailyAnimation.BeginMonthlyRewardTransition();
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

    /// Whoever is faster than the gift gets it all the same.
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
        (data, vainClaims) = (null, 0);
    }
}
