using Hollyrest;
using Kinloft.Client.Services;
using Stage;
using Texts = Hollyrest.StringConstants.Notifications;

public class NoticeTests : PlayingTest
{
    /// Fake desktop that records its notifications while it is open.
    sealed class Desk : INotices
    {
        public bool IsOpen { get; set; } = true;
        public Task Waking { get; init; } = Task.CompletedTask;
        public List<Notice> Shown { get; } = [];

        public async Task<bool> IsAvailable()
        {
            await Waking;
            return IsOpen;
        }

        public Task<bool> Show(Notice notice)
        {
            if (IsOpen) Shown.Add(notice);
            return Task.FromResult(IsOpen);
        }

        public Task Clear()
        {
            Shown.Clear();
            return Task.CompletedTask;
        }
    }

    readonly Desk desk = new();
    int sent;

    /// Restarts the game, which looks for a desktop only at its start.
    void BeginBefore(bool isOpen)
    {
        desk.IsOpen = isOpen;
        INotices.Current = desk;
        End();
        Begin();
        EventManager.AddListener(AnalyticsEvent.OnLocalNotificationSent, () => sent++);
    }

    static void Switch()
    {
        Canvas.OpenPopup<SettingsPopup>();
        Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is { IsAnimating: false });
        Tap(Row.Object.Below<Toggle>()!);
        Until(static () => Canvas.TopPopup?.Get<OptNotificationMessagePopup>() is { IsAnimating: false });
    }

    static SettingsItemGroup Row => Canvas.TopPopup!.AllBelow<SettingsItemGroup>()
        .First(static row => row.Object.AllBelow<Label>().Any(static label => label.Text == Texts.NotificationsString));

    static void CloseAll()
    {
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false } popup) popup.OnClosePressed();
            return Canvas.PopupCount == 0;
        });
    }

    [Fact]
    public void Whoever_is_here_to_try_something_is_asked_nothing()
    {
        INotices.Current = desk;
        End();
        new SceneObject("willing").Add<OnboardingSkipper>();
        Bootstrap.Begin();
        Until(static () => Engine.IsRunning);
    }

    [Fact]
    public void Newcomers_are_asked_also_before_a_desktop_that_wakes_up_late()
    {
        var waking = new TaskCompletionSource();
        INotices.Current = new Desk { Waking = waking.Task };
        End();
        var start = Bootstrap.Begin();
        Until(() => start.CurrentState == Bootstrap.State.Loading);
        Frames(600);
        Assert.Equal(Bootstrap.State.Loading, start.CurrentState);
        waking.SetResult();
        Until(static () => CanvasManager.Instance?.TopPopup?.Get<OptNotificationMessagePopup>() is not null);
    }

    [Fact]
    public void No_yes_and_yes_after_all_and_the_first_one_pays()
    {
        BeginBefore(isOpen: true);
        Complete(Engine.Get<AchievementsManager>()!.FetchAchievementProgress());
        Switch();
        Tap(Texts.NotificationPopupCancel);
        Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is not null);
        Assert.False(Row.Object.Below<Toggle>()!.IsOn);
        CloseAll();

        int before = Diamonds;
        Switch();
        Tap(Canvas.TopPopup!.Find("acceptLabel")!.Above<Button>()!);
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100);
        Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is { IsAnimating: false });
        Assert.True(Row.Object.Below<Toggle>()!.IsOn);
        CloseAll();

        Switch();
        Tap(StringConstants.Yes);
        Until(static () => !PushNotificationManager.IsNotifEnabled);
        CloseAll();
        Switch();
        Tap(StringConstants.Yes);
        Until(static () => PushNotificationManager.IsNotifEnabled);
        Assert.Equal(before + 100, Diamonds);
    }

    [Fact]
    public void What_the_first_yes_pays_comes_also_when_the_server_hears_of_it_late()
    {
        INotices.Current = desk;
        using var line = BeginOnBadLine();
        Complete(Engine.Get<AchievementsManager>()!.FetchAchievementProgress());
        int before = Diamonds;
        Switch();
        line.IsDown = true;
        Tap(Canvas.TopPopup!.Find("acceptLabel")!.Above<Button>()!);
        Until(() => TakeErrors().Exists(static error => error.Contains("verrow-notifications/enable")));
        Frames(300);

        // The reward must not interrupt the player, so it waits until the open popup is closed.
        line.IsDown = false;
        Until(static () => PushNotificationManager.FindReward() is { IsClaimable: true });
        Frames(30);
        Assert.True(Canvas.IsTopPopup<SettingsPopup>());
        Canvas.CloseCurrentPopup();
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100);
        TakeErrors();
    }

    [Fact]
    public void Whoever_says_yes_as_he_comes_first_is_handed_the_reward_once_also_when_the_answer_takes_long()
    {
        using var line = BeginOnBadLine();
        End();
        (INotices.Current, line.DelaysResponseOnce) = (desk, "verrow-notifications/enable");
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance?.TopPopup?.Get<OptNotificationMessagePopup>() is { IsAnimating: false });
        int before = Diamonds;
        // A timeout longer than the game's start, so that the call is still pending on the first screen.
        NetworkService.NetworkTimeoutSeconds = 100;
        Tap(Canvas.TopPopup!.Find("acceptLabel")!.Above<Button>()!);
        Until(static () => Engine.IsRunning && Canvas.IsTopScreen(Screens.LandingScreen));
        Complete(Engine.Get<AchievementsManager>()!.FetchAchievementProgress());
        Assert.True(PushNotificationManager.FindReward() is { IsClaimable: true });
        Frames(60);
        Assert.Null(line.DelaysResponseOnce);
        Assert.Equal(0, Canvas.PopupCount);

        line.LetGo();
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100);
        Until(static () => !Canvas.IsTopPopup<IncentiveRewardsPopup>());
        Frames(60);
        Assert.False(Canvas.HasOpenOrQueuedPopup);
    }

    [Fact]
    public void A_beginner_who_has_read_a_result_is_promised_only_those_to_come()
    {
        Until(static () => NUFManager.Instance!.IsLoaded);
        var gardens = GlobalData.GameData!.Challenges.GetAll().Where(static one => NUFManager.IsNUFChallenge(one.Id)).Take(3).ToArray();
        foreach (var garden in gardens)
        {
            EventManager.Invoke(DesignEvent.OnChallengeCompleted, garden);
            Loop.UtcNow = Loop.UtcNow.AddSeconds(5);
            Frames(1);
        }
        Assert.True(PushNotificationManager.HasPendingResult);
        EventManager.Invoke(UIEvent.OnResultsClaimed, new EntryResultData { EventId = gardens[2].Id });
        Assert.False(PushNotificationManager.HasPendingResult);
    }

    [Fact]
    public void Where_nobody_shows_notices_the_settings_say_so()
    {
        BeginBefore(isOpen: false);
        Canvas.OpenPopup<SettingsPopup>();
        Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is { IsAnimating: false });
        Assert.Contains(Row.Object.AllBelow<Label>(), static label => label.Text == Texts.NotificationsUnsupported);
        Tap(Row.Object.Below<Toggle>()!);
        Assert.Equal((1, false), (Canvas.PopupCount, Row.Object.Below<Toggle>()!.IsOn));
    }

    [Fact]
    public void The_lesson_on_notices_waits_for_somebody_who_shows_them()
    {
        BeginBefore(isOpen: false);
        Until(static () => NUFManager.Instance!.IsLoaded);
        NUFManager.SaveFlag(Tollmere.SaveKeys.NUFFlags.ClaimedDailyReward, true);
        Assert.False(Begins());

        desk.IsOpen = true;
        Complete(Engine.Get<PushNotificationManager>()!.CheckSupport());
        Assert.True(Begins());
        Until(static () => Canvas.TopPopup?.Get<OptNotificationMessagePopup>() is not null);

        static bool Begins()
        {
            // The tutorial is enabled only here, so that no other lesson starts.
            NUFManager.SetDisableNUF(false);
            NUFManager.Instance!.FindFlow("NUFDailyNotice")!.OnFlowTriggered();
            if (NUFManager.IsNUFFlowActive) return true;
            NUFManager.SetDisableNUF(true);
            return false;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_away_hears_that_the_votes_are_counted_and_a_click_leads_to_the_letters(bool isOpen)
    {
        BeginBefore(isOpen: true);
        Engine.Get<PushNotificationManager>()!.ShowNativePermissionsPopup();
        var challenge = EnterChallenge();
        Complete(Engine.Get<UserManager>()!.FetchMyChallenges());
        Loop.SetPaused(true);
        desk.IsOpen = isOpen;
        Loop.UtcNow = challenge.Until!.Value.AddHours(14);
        _ = Engine.Get<MailManager>()!.GetCount();
        if (!isOpen)
        {
            Frames(600, seconds: 0.1);
            Assert.Equal(0, sent);
            return;
        }
        Until(() => desk.Shown.Exists(static notice => notice.Title == Texts.ChallengeResultsPushNotificationTitle));
        Assert.Equal(desk.Shown.Count, sent);

        desk.Shown.Find(static notice => notice.Title == Texts.ChallengeResultsPushNotificationTitle)!.Clicked!();
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        Assert.Equal((false, 0), (Loop.IsPaused, desk.Shown.Count));
    }
}
