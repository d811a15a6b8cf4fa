using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Econ;

/// Tutorial lessons while the player is on another screen or the connection is bad.
public class InterruptedLessonTests : PlayingTest
{
    const string Planting = "NUFNurturePrimary";

    static readonly int neighbour = Neighbour.All[7].Id;

    static NUFManager Tutorial => Engine.Get<NUFManager>()!;
    static string? StepOf(string lesson) => Tutorial.FindFlow(lesson)?.ActiveStep?.Name;

    /// Name of the target that the tutorial's tooltip points at.
    static string? Bubble => Scene.All<TooltipPopup>().FirstOrDefault()?.Target?.Target;

    static void Begin(string lesson)
    {
        Until(static () => Tutorial.IsLoaded);
        NUFManager.SetDisableNUF(false);
        Tutorial.StartFlow(lesson, force: true);
    }

    [Theory]
    [InlineData("NUFChallenge2Results")]
    [InlineData("NUFSeriesPrize")]
    public void Only_ones_own_profile_is_the_way_to_ones_letters(string lesson)
    {
        Begin(lesson);
        Until(static () => Bubble == "footerTab4");
        // The bubble is hidden on this screen, where it would cover the button.
        Show<VotePreScreen>();
        Until(static () => Scene.All<TooltipPopup>().Single().Object.Below<Bubble>() is null);
        Show<ProfileScreen>(neighbour);
        Frames(60);
        Assert.Equal("the way there", StepOf(lesson));
        Show<ProfileScreen>();
        Assert.Equal("the letter", StepOf(lesson));
    }

    [Fact]
    public void Whoever_follows_a_notice_while_a_lesson_waits_gets_there_but_no_link_from_outside_takes_him_away()
    {
        const string Letters = LinkData.UriPrefix + "ProfileScreen?target=Inbox";
        Until(static () => Tutorial.IsLoaded);
        NUFManager.SaveFlag("finishedNUFOnRails", true);
        Begin("NUFChallenge2Results");
        Until(static () => Bubble == "footerTab4");
        Links.Open(Letters);
        Frames(60);
        Assert.Equal((true, "the way there"), (Canvas.IsTopScreen(Screens.LandingScreen), StepOf("NUFChallenge2Results")));
        TakeErrors();

        Engine.Get<LinkManager>()!.HandleLink(Letters);
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        Assert.Equal((false, null), (NUFManager.IsNUFFlowActive, Bubble));
        Begin("NUFFirstGift");
        Assert.False(NUFManager.ProfileOpenInboxTab);
    }

    [Fact]
    public void Whoever_leaves_his_profile_at_once_hears_of_his_first_title_when_he_is_back()
    {
        Show<LeaderboardsScreen>();
        Own($"{Table.Title}_{GlobalData.GameData!.UserTitles.GetAll()[0].Id}", 1);
        Until(static () => Tutorial.IsLoaded);
        NUFManager.SetDisableNUF(false);
        Canvas.Transition<ProfileScreen>();
        Until(static () => Tutorial.IsFlowNameActive("NUFFirstTitle"));
        Show<LeaderboardsScreen>();
        Frames(90);
        // A neighbour's profile shows a title, too, but isn't the place for this lesson.
        Show<ProfileScreen>(neighbour);
        Frames(90);
        Assert.Equal((false, false), (TargetUtils.TutorialHighlight!.Blocked, NUFManager.GetFlag("NUFFirstTitle", false)));

        Show<ProfileScreen>();
        Tap("OK");
        Until(static () => !Tutorial.IsFlowNameActive("NUFFirstTitle"));
        Assert.True(NUFManager.GetFlag("NUFFirstTitle", false));
        Assert.True(NUFManager.GetFlag("firstTitleTooltip", false));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_title_has_arrived_before_its_lesson_and_stays_on_the_profile(bool leavesMeanwhile)
    {
        Show<LeaderboardsScreen>();
        foreach (var title in GlobalData.GameData!.UserTitles.GetAll().Take(2))
        {
            Own($"{Table.Title}_{title.Id}", 1);
            UserManager.AddUnseenTitle(title.Id);
        }
        Until(static () => Tutorial.IsLoaded);
        NUFManager.SetDisableNUF(false);
        Show<ProfileScreen>();
        Until(static () => EffectsLayerController.Controller!.IsAnimating);
        if (leavesMeanwhile)
        {
            Show<LeaderboardsScreen>();
            Frames(90);
            Show<ProfileScreen>();
        }
        Tap("OK");
        Until(static () => !Tutorial.IsFlowNameActive("NUFFirstTitle"));
        Assert.Empty(Canvas.Layers.Effects.RaisedObjects.Children);
    }

    [Fact]
    public void Whoever_has_the_days_gift_from_the_tree_isnt_sent_to_the_store_for_it()
    {
        ReachLevel(3);
        DismissLevelUps();
        Begin("NUFLoginReward");
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(static () => !Tutorial.IsFlowNameActive("NUFLoginReward"));
        Assert.True(Canvas.IsTopPopup<LoginRewardPopup>());
    }

    [Fact]
    public void The_tap_that_leads_to_a_lesson_doesnt_end_it()
    {
        Show<LeaderboardsScreen>();
        Until(static () => Tutorial.IsLoaded);
        // This lesson would otherwise start instead.
        Tutorial.FindFlow("NUFFirstGarden")!.Cleanup();
        var lesson = new NUFFlow();
        lesson.LoadData(JSONUtils.ProcessToDict<object?>("""
            {
              "name": "Lesson", "triggers": [{"type": "NUFTrigger_ChallengeFeedUpdated"}], "earlyExitTriggers": [{"type": "NUFTrigger_OnFooterPressed"}],
              "steps": [{"name": "step", "completion": "VoteCasted"}]
            }
            """));
        NUFManager.SetDisableNUF(false);
        Tap("footerTab0");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
        Assert.True(NUFManager.IsActive("Lesson"));

        // The next tap on the footer ends the lesson.
        Frames(1);
        EventManager.Invoke(NUFEvent.OnFooterPressed);
        Assert.Null(Tutorial.ActiveFlowName);
    }

    [Fact]
    public void Whoever_follows_his_first_gift_to_his_friends_is_shown_where_it_waits()
    {
        ReachLevel(6);
        Complete(Engine.Get<GiftingManager>()!.FetchStatus());
        Show<ChallengeFeedScreen>();
        DismissLevelUps();
        Own($"{Table.Currency}_{Currency.FriendGift}", 2);
        Begin("NUFFirstGift");
        Until(static () => Bubble == "footerTab1");
        Tap("footerTab1");
        // A tooltip shows the friends' tab at the first visit.
        Tap("My friends");
        Tap("Continue");
        Until(static () => Bubble == "communityTab2");
        Photograph("lessons", "first gift");
        Tap("communityTab2");
        Until(static () => Canvas.IsTopPopup<GiftingFriendsPopup>());
        Until(static () => !Tutorial.IsFlowNameActive("NUFFirstGift"));
    }

    [Theory]
    [InlineData(Planting, nameof(WelcomeSeedPackBoxPopup), "Open the box")]
    [InlineData("NUFSeriesIntro", nameof(SeriesIntroPopup), "Continue")]
    public void What_a_lesson_waits_for_comes_along_to_a_new_friend(string lesson, string popup, string button)
    {
        Begin(lesson);
        Own("7_1001", 1);
        Until(() => Canvas.IsTopPopup(popup));
        string? step = StepOf(lesson);
        // Late response: the friend was accepted before the lesson.
        Engine.Get<FriendsManager>()!.OpenFriendRequestAcceptedPopup(neighbour, isAccepting: true);
        Until(static () => Canvas.IsTopPopup<FriendRequestAcceptedPopup>());
        Tap(Canvas.TopPopup!.AllBelow<FriendFlower>().First(static one => one.Object.IsActive && one.Object.SiblingIndex > 0));
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Tap(button);
        Until(() => StepOf(lesson) != step);
    }

    [Fact]
    public void The_first_seed_comes_out_of_its_box_also_when_the_answer_was_lost()
    {
        using var line = BeginOnBadLine();
        Show<NurseryScreen>();
        Begin(Planting);
        Own("7_1001", 1);
        (line.DropsResponsesOf, line.DropsOnce) = ("seedpackbox/open", true);
        Tap("Let’s grow");
        Tap("Open the box");
        Tap("Grow");
        Until(static () => StepOf(Planting) == "the next garden");
        Assert.Equal(1, Engine.Get<NurtureManager>()!.InProgressCount);
        Assert.True(NUFManager.GetFlag("hasOpenedMyNursery", false));
        TakeErrors();
    }

    [Fact]
    public void The_first_box_waits_on_the_next_screen_of_whoever_couldnt_open_it_and_has_gone_on()
    {
        using var line = BeginOnBadLine();
        NUFManager.SaveFlag("hasSeenNurtureWelcomePopup", true);
        Begin(Planting);
        Own("7_1001", 1);
        Until(static () => Canvas.IsTopPopup<WelcomeSeedPackBoxPopup>());
        line.IsDown = true;
        Tap("Open the box");
        Canvas.Transition<LeaderboardsScreen>();
        Until(static () => !Tutorial.IsFlowNameActive(Planting));
        line.IsDown = false;
        Show<ProfileScreen>();
        Tap("Open the box");
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        TakeErrors();
    }
}
