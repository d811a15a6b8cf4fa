using System.Text.Json;
using Hollyrest;
using Hollyrest.Backend.Publisher;
using Stage;
using Tollmere.Analytics;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Friends;

public class AnalyticsPlayTests : PlayingTest
{
    static int Count(int currency) => GlobalData.UserData!.Inventory!.GetCount(Table.Currency, currency);

    static string? Read(LoggedEvent logged, string key) =>
        logged.Parameters.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;

    [Fact]
    public void Coins_and_diamonds_add_up_to_what_the_player_owns()
    {
        Complete(TransactionCreator.ToTransaction(GlobalData.GameData!.Items.Get(2007)!).TryTransaction());
        Complete(TransactionCreator.CreateExchangeTransaction(new(Table.Currency, Currency.Coins, 300)).TryTransaction());
        EnterChallenge();
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());

        var logged = ListEvents("economy.transaction").FindAll(static one => one.Player == $"{GlobalData.UserId}");
        Assert.Equal((Count(Currency.Coins), Count(Currency.Diamonds)), (Sum("Coins"), Sum("Diamonds")));
        var bought = logged.FindAll(static one => Read(one, "transaction_type") == "Buy").DistinctBy(static one => Read(one, "transaction_subtype"));
        Assert.Equal([("ItemPurchase", "2007"), ("DiamondToCoinConvert", "2007")],
            bought.Select(static one => (Read(one, "transaction_subtype"), Read(one, "reference_id"))));
        Assert.Contains(logged, static one => Read(one, "transaction_subtype") == "ChallengeSubmit");
        Assert.DoesNotContain(logged, static one => Read(one, "transaction_type") == "Consume" && one.Parameters["change"].GetInt32() > 0);

        int Sum(string what) => logged.Where(one => Read(one, "what") == what).Sum(static one => one.Parameters["change"].GetInt32());
    }

    [Fact]
    public void What_is_bought_belongs_to_the_garden_until_the_player_has_left_it()
    {
        var challenge = EnterGarden();
        Assert.Equal(("challenge_id", $"{challenge.Id}", $"{challenge.Id}"), Buy());
        // The back key leaves the garden as well.
        InputManager.OnBackPressed();
        Until(static () => GlobalData.DesignData is null);
        Assert.Equal(("Listing ID", "2007", ""), Buy());
        Assert.Equal("exit_back_button", Read(Assert.Single(ListEvents("thumbnail_loading_times")), "action"));

        static (string?, string?, string?) Buy()
        {
            EventManager.Invoke(AnalyticsEvent.TrackGTIIAP, GlobalData.GameData!.Items.Get(2007));
            var told = AnalyticsManager.GTI!.VerrowAnalyticsData;
            return (told.ReferenceName, told.ReferenceId, told.ReferencePlayId);
        }
    }

    [Fact]
    public void What_stands_in_two_places_was_loaded_once()
    {
        EnterGarden();
        var designs = Engine.Get<DesignManager>()!;
        var places = designs.DesignData!.SceneData.Spawners;
        var (item, fitting) = places.SelectMany(designs.GetFittingItems).Distinct().Where(static item => item.CanPurchase())
            .Select(item => (item, places.FindAll(place => designs.GetFittingItems(place).Contains(item)))).First(static one => one.Item2.Count > 1);
        foreach (var place in fitting.Take(2))
        {
            designs.SelectSpawner(place, doubleTap: false, logUndo: false);
            designs.SelectItem(place, item, logUndo: false);
            Until(() => place.Instance is not null);
        }
        Assert.Single(ListEvents("loading_times"), one => Read(one, "item_id") == $"{item.Id}");
    }

    static ChallengeData EnterGarden()
    {
        var challenge = GlobalData.GameData!.Challenges.SELECT(GameConstants.SQLFilters.LiveChallenges)[0];
        Complete(Engine.Get<DesignManager>()!.TryEnterChallenge(challenge));
        Until(static () => DesignManager.IsInsideChallenge && Canvas.TopScreen!.Get<Panel>() is { IsAnimating: false });
        return challenge;
    }

    [Fact]
    public void What_a_player_opens_and_answers_is_told_in_words_of_its_own()
    {
        List<string> told = [];
        List<long> feeds = [];
        Canvas.Listen(AnalyticsEvent.TrackUI, shown =>
        {
            if (shown is not UIAnalyticsData one) return;
            told.Add($"{one.ScreenId}, {one.ScreenCategory}, {one.ScreenContent}, {one.InteractionObject}");
            if (one.ScreenId == "challenge_feed") feeds.Add(Loop.Frame);
        });
        ReachLevel(15);
        DismissLevelUps();
        var card = Show<ChallengeFeedScreen>().Object.AllBelow<ChallengeLayout>().First();
        Assert.NotEmpty(feeds);
        Assert.Distinct(feeds);
        Frames(60);
        Canvas.ClearPopupStack();
        Hears($"{card.ChallengeId}, challenge_feed, , ", () => Tap($"challengeLayout{card.Index}"));

        var friends = Show<LeaderboardsScreen>().Object.Below<Selector>()!;
        Hears("top_looks, leaderboard_tab, , my_friends_tab", () => friends.PressTab(1));
        told.Clear();
        Canvas.TopScreen!.Get<LeaderboardsScreen>()!.HandleLink("LeaderboardsScreen?target=FriendsList");
        Assert.Empty(told);
        Hears("friends_main, friends, , top_designers_tab", () => friends.PressTab(0));

        // The screen selects its tab once the letters have been loaded.
        Show<ProfileScreen>();
        Until(() => told.Contains("inbox, profile, , "));
        Frames(60);
        Canvas.Transition<EntryDetailsPanel>(new EntryResultData());
        Frames(60);
        told.Clear();
        // Closing an overlay doesn't report the screen below it again.
        InputManager.OnBackPressed();
        Frames(60);
        Assert.Empty(told);

        Hears("challenge_result_5star_share, profile, , ", static () => Canvas.OpenPopup<ShareTopDesignPopup>(new EntryResultData()));
        Hears("challenge_result_5star_share, profile, , not_now", static () => Tap("Not now"));
        Hears("otp_share, iap_store, , ", static () => Canvas.OpenPopup<ShareOTPMomentPopup>(new ShareOTPMomentPopup.Data("", 7, true)));
        Hears("otp_share, iap_store, , not_now", static () => Tap("Not now"));
        Hears("tree_planted, tree_planting, , ", static () => Canvas.OpenPopup<OneTreePlantedConfirmationPopup>());
        Hears("tree_planted, tree_planting, , close", static () => Tap(StringConstants.Ok));
        Canvas.ClearPopupStack();

        foreach (var (flowers, answer) in new[] { (1, "rate_your_experience_negative, progression, pressed_not_now, "), (5, "rate_your_experience_positive, progression, pressed_later, ") })
        {
            Canvas.OpenPopup<RateAppPopup>();
            Canvas.TopPopup!.AllBelow<RatingItem>().ElementAt(flowers - 1).Object.Below<Button>()!.Press();
            Canvas.TopPopup!.Get<RateAppPopup>()!.OnSubmitPressed();
            Hears(answer, static () => Canvas.TopPopup!.Get<RateAppPopup>()!.OnCancelPressed());
            Canvas.ClearPopupStack();
        }

        var bundle = GlobalData.GameData!.Items.SELECT([]).Select(static item => item.IsInBundle(out var found, includeDiamondBundles: true) ? found : null).First(static one => one is not null)!;
        Hears("bundle_in_shop_items_popup, iap_store, , 2007",
            () => Canvas.OpenPopup<BundleInfoPopup>(new BundleInfoPopupData { StoreItemData = bundle, TransactionItemId = 2007, RecordsAnalytics = true }));
        Hears("bundle_in_shop_items_success, iap_store, , 2007", static () => Canvas.TopPopup!.Get<BundleInfoPopup>()!.OnBundlePurchased());

        // These popups have a tracker of their own. The event must not be sent twice.
        HearsOnly("friends_welcome_popup, friends, , screen", static () => Canvas.OpenPopup<FriendsWelcomePopup>());
        HearsOnly("what_is_a_club, leaderboard_tab, , ", ClubsManager.OpenInfoPopup);

        void HearsOnly(string expected, Action deed)
        {
            Hears(expected, deed);
            Assert.Single(told);
        }

        void Hears(string expected, Action deed)
        {
            told.Clear();
            deed();
            Frames(30);
            Assert.Contains(expected, told);
        }
    }

    [Fact]
    public void Each_start_of_the_game_is_a_session_also_one_within_a_run()
    {
        Assert.Equal(1, Sessions);
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal(2, Sessions);
        End();
        Begin();
        Assert.Equal(3, Sessions);

        // Restarts must not add a second timer.
        long before = Seconds;
        double end = Loop.Now + 20;
        Until(() => Loop.Now >= end);
        Assert.InRange(Seconds - before, 15, 25);

        // Time that was counted since the last upload isn't lost.
        Complete(RemoteStorage.SendNow(FirebaseTracker));
        end = Loop.Now + 20;
        Until(() => Loop.Now >= end);
        before = Seconds;
        End();
        Begin();
        Assert.Equal(4, Sessions);
        Assert.InRange(Seconds, before, before + 30);
    }

    [Fact]
    public void A_step_of_the_season_is_told_when_the_player_lands_on_it_also_when_the_game_hears_late_of_it()
    {
        using var line = BeginOnBadLine();
        Engine.Get<UserLevelManager>()!.HandleExpChange(Answer(UserServices.SetLevel(8)).Data);
        var passes = Engine.Get<SeasonPassManager>()!;
        Until(() => passes is { IsVisible: true, RegularSeasonPassData: not null });
        int step = passes.RegularSeasonPassData![SeasonPassData.FreeTrack].Required[1];
        foreach (int progress in (int[])[step, step, step + 1])
        {
            Complete(SeasonPassServices.SetDebugProgress([passes.RegularSeasonPassData[SeasonPassData.FreeTrack].Id], progress));
            line.DropsResponsesOf = "season-pass/v2/status";
            EventManager.Invoke(GameEvent.OnDesignSubmitted);
            Complete(passes.FetchProgress());
            line.DropsResponsesOf = null;
            Until(() => passes.RegularSeasonPassData.Progress == progress);
            Assert.Single(ListEvents("liveops_progress"), one => Read(one, "action") == "unlock_free" && one.Parameters["progress"].GetInt32() == step);
        }
        TakeErrors();
    }

    [Fact]
    public void Newcomers_are_enrolled_once_as_their_pass_begins_whose_level_they_have_had_all_along()
    {
        foreach (var lesson in Hollyrest.Backend.Content.Challenge.OfTutorial.Take(4))
        {
            Assert.DoesNotContain(ListEvents("liveops_progress"), IsEnrolment);
            EnterChallenge(lesson);
        }
        var passes = Engine.Get<SeasonPassManager>()!;
        for (int i = 0; i < 2; i++) Complete(passes.FetchProgress());
        Assert.NotNull(passes.NewUserSeasonPassData);
        Assert.Single(ListEvents("liveops_progress"), IsEnrolment);

        static bool IsEnrolment(LoggedEvent logged) => (Read(logged, "action"), Read(logged, "liveops_subtype")) == ("enroll", "Garden_Pass_New_User");
    }

    [Fact]
    public void Who_invites_whom_is_told_by_their_numbers()
    {
        EventManager.Invoke(AnalyticsEvent.OnInviteReplied, (20, "{}", InviteReply.Decline));
        EventManager.Invoke(AnalyticsEvent.OnFriendRemoved, (20, "{}"));
        int me = GlobalData.UserId;
        Assert.Equal([($"friend_invite_decline_{me}_20", $"friend_invite_{me}_20"), ($"friend_removal_friend_removed_{me}_20", $"friend_removal_{me}_20")],
            ListEvents("sys.social_interactions").Select(static one => (Read(one, "action_id"), Read(one, "interaction_flow_id"))));
        Assert.Contains(ListEvents("sys.ui"), static one => Read(one, "interaction_object") == "remove_button");
    }

    static long Sessions => LocalStorage.GetFlag(FirebaseTracker, "sessionCount", 0L);
    static long Seconds => LocalStorage.GetFlag(FirebaseTracker, "secondsPlayed", 0L);
    const string FirebaseTracker = Tollmere.Analytics.FirebaseTracker.File;
}
