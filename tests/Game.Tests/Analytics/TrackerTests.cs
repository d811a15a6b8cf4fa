using System.Diagnostics;
using Aldervane.Core;
using Hollyrest;
using Kinloft.Client.PlayerXp;
using Stage;
using Tollmere.Analytics;

public class TrackerTests : AnalyticsTest
{
    sealed class Clumsy : Tracker
    {
        public static int Begun;
        public override void Init()
        {
            Begun++;
            ListenTo(AnalyticsEvent.OnLevelUp, static _ => throw new InvalidOperationException("stumbled"));
        }
    }

    sealed class Lame : Tracker
    {
        public override void Init() => throw new InvalidOperationException("can't get up");
    }

    [Fact]
    public void A_tracker_that_fails_takes_nothing_from_the_others_nor_from_the_game()
    {
        Manager.AddTracker<Clumsy>();
        Manager.AddTracker<Clumsy>();
        Manager.AddTracker<Lame>();
        Manager.AddTracker<Late>();
        bool isHeard = false;
        Manager.Listen(AnalyticsEvent.OnLevelUp, _ => isHeard = true);
        EventManager.Invoke(AnalyticsEvent.OnLevelUp, new PlayerXpLevelUpEvent { OldLevel = 4, NewLevel = 5 });

        Assert.Equal((1, true, true), (Clumsy.Begun, Late.HasHeard, isHeard));
        Assert.Equal((4, 5, 5), (Assert.Single(Told("sys_level_up")) is var told ? (told["previous_level"], told["level"], told["level_reached"]) : default));
        Assert.Collection(TakeErrors(),
            static text => Assert.Contains("duplicate tracker TrackerTests+Clumsy", text),
            static text => Assert.Contains("can't get up", text), static text => Assert.Contains("stumbled", text));
    }

    sealed class Late : Tracker
    {
        public static bool HasHeard;
        public override void Init() => ListenTo(AnalyticsEvent.OnLevelUp, static _ => HasHeard = true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_said_no_leaves_no_milestones_and_they_still_come_after_a_yes(bool isAboutSharing)
    {
        CorePackage.ConsentApi!.SetGdprGranted(true);
        foreach (bool isGranted in (bool[])[false, true])
        {
            if (isAboutSharing) CorePackage.ConsentApi!.SetDataSharingGranted(isGranted);
            else CorePackage.ConsentApi!.SetGdprGranted(isGranted);
            EventManager.Invoke(AnalyticsEvent.OnLevelUp, new PlayerXpLevelUpEvent { OldLevel = 1, NewLevel = 2 });
            Assert.Equal(isGranted ? 1 : 0, Told("level_2").Count);
            Assert.Equal(isGranted ? 1 : 0, LocalStorage.GetFlag(FirebaseTracker.File, "Level_2", 0L));
        }
    }

    [Fact]
    public void Levels_that_come_together_are_all_told()
    {
        CorePackage.ConsentApi!.SetGdprGranted(true);
        EventManager.Invoke(AnalyticsEvent.OnLevelUp, new PlayerXpLevelUpEvent { OldLevel = 7, NewLevel = 10 });
        Assert.Equal([0L, 1, 1, 0], new[] { 4, 8, 10, 15 }.Select(static level => LocalStorage.GetFlag(FirebaseTracker.File, $"Level_{level}", 0L)));
    }

    [Theory]
    [InlineData(true, true, "Tansy")]
    [InlineData(true, false, null)]
    [InlineData(false, true, null)]
    [InlineData(null, true, null)]
    public void Names_are_told_only_with_a_yes_to_both_questions(bool? isAgreed, bool isShared, string? expected)
    {
        if (isAgreed is { } answer) CorePackage.ConsentApi!.SetGdprGranted(answer);
        CorePackage.ConsentApi!.SetDataSharingGranted(isShared);
        EventManager.Invoke(AnalyticsEvent.OnGameSettingsChanged, new GameSettingsAnalyticsData { Alias = "Tansy" });
        var told = Assert.Single(Told("game_settings"));
        Assert.Equal((expected, expected is not null), (told.GetValueOrDefault("alias"), told.ContainsKey("alias")));
    }

    [Theory]
    [InlineData("""{"message_id":"a","msg":"b","campaign_id":"spring","execution_id":12,"metadata":{"x":1}}""", "a", "spring", """{"x":1}""", "12")]
    [InlineData("""{"msg":"b"}""", "b", "", "")]
    [InlineData("""{"message_id":7,"campaign_id":null,"execution_id":null,"metadata":[1]}""", "7", "", "[1]")]
    public void A_message_from_afar_is_told_with_what_it_says_of_itself(
        string payload, string? id, string campaign, string metadata, string? execution = null)
    {
        EventManager.Invoke(AnalyticsEvent.OnPushNotificationOpen, LocalStorage.ParseJsonDictionary(payload));
        var told = Assert.Single(Told("sys_push_message_clicked"));
        Assert.Equal((id, campaign, metadata), (told["message_id"], told["campaign_id"], told["metadata"]));
        Assert.Equal((execution, execution is not null), (told.GetValueOrDefault("execution_id"), told.ContainsKey("execution_id")));
    }

    [Fact]
    public void After_its_end_nobody_listens_any_more()
    {
        Manager.Object.DestroyNow();
        EventManager.Invoke(AnalyticsEvent.OnLevelUp, new PlayerXpLevelUpEvent { OldLevel = 4, NewLevel = 5 });
        Assert.Empty(Told("sys_level_up"));
    }

    [Fact]
    public void A_vote_tells_what_both_gardens_had_before_and_have_now()
    {
        EventManager.Invoke(AnalyticsEvent.OnVotePresented, (List<EntryResultData>)[new() { UserId = 10, Score = 3.5f }, new() { UserId = 20, Score = 2 }]);
        EventManager.Invoke(AnalyticsEvent.OnCastVote, new VoteAnalyticsData
        {
            ChallengeId = "12", WinnerUserId = 10, LoserUserId = 20,
            WinnerNewScore = 3.7f, LoserNewScore = 1.9f
        });
        EventManager.Invoke(AnalyticsEvent.OnVotingEnded, new VoteAnalyticsData { ChallengeId = "12", IsEquals = true });
        var vote = new VoteAnalyticsData { ChallengeId = "12", WinnerUserId = 10, LoserUserId = 30, WinnerNewScore = 3.7f };
        EventManager.Invoke(AnalyticsEvent.OnCastVote, vote);
        Assert.Equal([(3.5f, 3.7f, 2f, 1.9f), (0f, 0f, 0f, 0f), (0f, 0f, 0f, 0f)], Told("votes").Select(static vote =>
            ((float)vote["winner_prev_score"]!, (float)vote["winner_new_score"]!, (float)vote["loser_prev_score"]!, (float)vote["loser_new_score"]!)));
    }

    [Fact]
    public void Without_a_garden_the_report_says_so()
    {
        EventManager.Invoke(AnalyticsEvent.OnChallengeEntered, null);
        var told = Assert.Single(Told("challenge"));
        Assert.Equal(("ERROR", "Start", 18), (told["challenge_id"], told["action"], told.Count));
    }

    [Fact]
    public void A_letter_about_something_else_tells_of_no_garden()
    {
        EventManager.Invoke(AnalyticsEvent.OnChallengeResultOpened, new MailData { Id = "a" });
        EventManager.Invoke(AnalyticsEvent.OnChallengeResultOpened, new MailData
        {
            Id = "b", ResultData = new() { EntryId = "1_2_3", EventId = 3, Score = 4.567f, Penalty = -0.011f }, Rewards = [new(1, 2, 500), new(2, 77, 1)],
        });
        var told = Assert.Single(Told("challenge_result"));
        Assert.Equal(("3", "b", 4.56f, -0.02f, "77"), (told["challenge_id"], told["message_id"], told["star_score"], told["penalty_sum"], told["item_id"]));
    }

    [Theory]
    [InlineData(new int[0], new int[0])]
    [InlineData(new[] { 30 }, new[] { 0, 0 })]
    [InlineData(new[] { 40, 10, 30, 20 }, new[] { 1, 2 })]
    public void Small_pictures_are_told_together(int[] times, int[] middle)
    {
        List<long> taken = [];
        foreach (int time in times)
        {
            var package = new Package("a");
            package.LoadTimer.Start();
            SpinWait.SpinUntil(() => package.LoadTimer.ElapsedMilliseconds >= time);
            package.LoadTimer.Stop();
            taken.Add(package.LoadTimer.ElapsedMilliseconds);
            EventManager.Invoke(AnalyticsEvent.OnThumbnailLoaded, package);
        }
        EventManager.Invoke(AnalyticsEvent.OnChallengeExited);
        var told = Assert.Single(Told("thumbnail_loading_times"));
        Assert.Equal(("exit_back_button", times.Length), (told["action"], told["number_of_thumbnails"]));
        taken.Sort();
        long median = middle.Sum(place => taken[place]) / 2;
        Assert.Equal([taken.FirstOrDefault(), taken.LastOrDefault(), median],
            new[] { "min_loading_time", "max_loading_time", "median_loading_time" }.Select(name => Convert.ToInt64(told[name])));
    }

    [Fact]
    public void Waiting_is_told_with_what_it_was_for()
    {
        EventManager.Invoke(AnalyticsEvent.OnItemLoadingComplete, (new Package("a") { Size = 300 }, new ItemData { Id = 7 }));
        EventManager.Invoke(AnalyticsEvent.OnChallengeLoadingComplete, (new Package("a") { Size = 100 }, new ChallengeData { Id = 12 }));
        EventManager.Invoke(AnalyticsEvent.OnVotingPairLoadingComplete, (new Stopwatch(), new EntryResultData { EventId = 13 }));
        Assert.Equal([("item_place", "7", null, 300.0), ("challenge_enter", null, "12", 200.0), ("vote_pair", "", "13", 0)],
            Told("loading_times").Select(static one => (one["load_type"], one["item_id"], one["challenge_id"], one["memory_used"])));
    }

    [Fact]
    public void A_reminder_is_told_when_it_comes_and_when_it_is_followed()
    {
        var notice = new PushNotificationData { Title = "The roses", Body = "are thirsty" };
        EventManager.Invoke(AnalyticsEvent.OnLocalNotificationSent, notice);
        EventManager.Invoke(AnalyticsEvent.OnLocalNotificationOpen, notice);
        Assert.Equal([("sent", "The roses are thirsty", "unknown"), ("opened", "The roses are thirsty", "unknown")],
            Told("local_notification").Select(static one => (one["action_type"], one["message_copy"], one["message_type"])));
    }

    [Fact]
    public void Nobody_invites_anybody_before_the_player_is_known()
    {
        canvas.Transition("LoadingScreen");
        EventManager.Invoke(AnalyticsEvent.OnInviteSent, (20, "{}"));
        Assert.Empty(Told("sys_social_interactions"));
    }
}
