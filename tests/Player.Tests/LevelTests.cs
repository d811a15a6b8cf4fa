using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Stage;
using Tollmere.Econ;
using Verrow.Client;
using Verrow.Common.Dtos;

public class LevelTests : PlayingTest
{
    static UserLevelManager Levels => Engine.Get<UserLevelManager>()!;

    /// Gives the player experience once the push connection is open.
    void Gain(long experience)
    {
        UntilConnected();
        Until(static () => Levels.GetState() is not null);
        Server.Controls.Give(AuthServices.UserId, "1_11", experience);
    }

    static string? Shown() => CanvasManager.Top?.Get<LevelUpPopup>() is { IsAnimating: false } popup ? popup.Object.Below<Label>()!.Text : null;

    [Fact]
    public void Levels_that_were_gained_show_one_by_one_at_the_next_change_of_screen()
    {
        Gain(300);
        Until(static () => Levels.CanLevelUp && Inventory.GetCount(Table.Currency, Currency.WateringCan) > 0);
        Assert.Equal((3, 300L), (GlobalData.Level, GlobalData.UserData!.Profile!.PlayerXpState!.Xp));
        Assert.Null(Shown());

        // The page of a garden is an overlay, not another screen.
        Canvas.Transition<EntryDetailsPanel>(new EntryResultData { UserId = 2, EventId = ChallengeUtils.GetLive()[0].Id });
        Frames(60);
        Assert.Equal((true, null), (Levels.CanLevelUp, Shown()));

        Canvas.Transition(Screens.LandingScreen);
        Until(static () => Shown() == "2");
        Tap(StringConstants.Continue);
        // Level 2 has brought a box of seeds, which opens before the next level.
        Tap(StringConstants.Claim);
        Until(static () => Shown() == "3");
        Assert.False(Levels.CanLevelUp);
    }

    [Fact]
    public void What_a_level_brings_comes_into_the_purse_once_the_player_has_read_of_it()
    {
        UntilCaughtUp();
        long before = Coins;
        Gain(150);
        Until(() => Levels.CanLevelUp && Coins > before);
        Canvas.Transition(Screens.LandingScreen);
        Assert.Equal(before, WatchPurses(static () => Shown() == "2").Coins);
        Tap(StringConstants.Continue);
        Until(static () => WatchPurses(static () => true).Coins == Coins);
    }

    [Fact]
    public void Who_goes_back_from_a_garden_is_greeted_with_the_level_that_it_has_brought()
    {
        UntilConnected();
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(ChallengeUtils.GetLive().First(static one => one.LevelLock <= GlobalData.Level)));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        Gain(150);
        Until(static () => Levels.CanLevelUp);
        Assert.Null(Shown());
        InputManager.OnBackPressed();
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen) && Shown() == "2");
    }

    [Theory]
    [InlineData(150, 1)]
    [InlineData(300, 2)]
    public void No_lesson_comes_between_a_level_and_the_next_one_or_the_box_that_it_has_brought(long experience, int levels)
    {
        using var line = BeginOnBadLine();
        Gain(experience);
        Until(static () => Levels.CanLevelUp && !IsCalling && GlobalData.UserData!.Inventory!.GetOwnedLineItems(Table.SeedPackBox).Count > 0);
        Canvas.Transition(Screens.LandingScreen);
        Until(static () => Shown() is not null);
        new NUFStep().LoadData(JSONUtils.ProcessToDict<object?>("""{"contents": [{"type": "NUFWaitForPopups"}, {"type": "NUFSigninPopup"}]}""")!)
            .PerformStep(static () => { });
        (line.DelaysResponseOnce, line.ResponseDelaySeconds) = ("seedpackbox/open", 1);
        List<string> seen = [];
        Until(() =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is not { IsAnimating: false } popup) return false;
            seen.Add(popup.Object.Name);
            if (popup is SignInPopup) return true;
            Assert.DoesNotContain(nameof(SignInPopup), Canvas.OpenPopups);
            // The box of seeds may open above the popup of the next level.
            InputManager.OnBackPressed();
            return false;
        });
        Assert.Equal(levels, seen.Count(static name => name == nameof(LevelUpPopup)));
        Assert.Equal(levels + 2, seen.Count);
        Assert.Contains(nameof(NurtureSeedPackBoxPopup), seen);
    }

    /// Levels that are cached on the device are only valid until the server has answered.
    [Fact]
    public void After_an_update_the_levels_are_the_new_ones()
    {
        UntilConnected();
        Until(static () => Levels.GetUserLevels().Count > 0);
        var (needed, key) = (RequiredFor(9), new CacheKey($"Kinloft.PlayerXpManifest[{nameof(VerrowXpLevelDto)}]", 2));
        var kept = DiskBasedCache.Get<PlayerXpLevelManifestContainer<VerrowXpLevelDto>>(key)!;
        (kept.Manifest!.Version, kept.Manifest.Levels![9].RequiredXp) = ("earlier", needed + 70);
        DiskBasedCache.Set(key, kept, serializeInMainThread: true);
        End();
        Begin();
        UntilConnected();
        Until(static () => !IsCalling);
        Assert.Equal(needed, RequiredFor(9));

        static long RequiredFor(int wanted) => Levels.GetUserLevels().Find(level => level.Level == wanted)!.RequiredExp;
    }

    [Fact]
    public void Whoever_was_asked_how_he_likes_the_game_isnt_asked_to_sign_in_right_after_it()
    {
        Until(static () => NUFManager.Instance!.IsLoaded);
        var lesson = NUFManager.Instance!.FindFlow("NUFSignIn")!.Steps.Single();
        lesson.PerformStep(static () => { });
        Until(static () => Canvas.IsTopPopup<SignInPopup>());
        Canvas.CloseCurrentPopup();
        Until(static () => !Canvas.HasOpenOrQueuedPopup);

        Assert.True(Engine.Get<RateAppManager>()!.ShowRateAppPopup(5f));
        bool isOver = false;
        lesson.PerformStep(() => isOver = true);
        Until(static () => Canvas.TopPopup?.Get<RateAppPopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        Until(() => isOver);
        Assert.False(Canvas.HasOpenOrQueuedPopup);
    }

    [Fact]
    public void A_garden_whose_answer_comes_late_takes_no_level_back_and_none_is_greeted_twice()
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        Until(static () => Levels.GetState() is not null && !IsCalling);
        (line.DelaysResponseOnce, NetworkService.NetworkTimeoutSeconds) = ("entry/submit", 600);
        var entered = SendGarden().Sent;
        Until(() => line.DelaysResponseOnce is null);
        Gain(200);
        Until(static () => GlobalData.Level == 2);
        int lowest = 2;
        Levels.Listen(GameEvent.OnPlayerXpChanged, () => lowest = Math.Min(lowest, GlobalData.Level));
        line.LetGo();
        Levels.HandleExpChange(Answer(entered).Data!.PlayerLevelStatus);
        long onServer = InDatabase(static data => data.One(
            $"SELECT Quantity FROM Balances WHERE Player = {AuthServices.UserId} AND Commodity = '1_11'", static row => row.GetInt64(0)));
        Until(() => Levels.GetState()!.Xp == onServer && !IsCalling);
        Assert.Equal(2, lowest);

        Canvas.Transition(Screens.LandingScreen);
        Until(static () => Shown() == "2");
        Tap(StringConstants.Continue);
        // The box of seeds that the level has brought opens next, and not the same level again.
        Until(static () => CanvasManager.Top?.Name == nameof(NurtureSeedPackBoxPopup));
    }

    [Fact]
    public void The_feed_knows_of_experience_that_has_landed_on_another_screen()
    {
        UntilConnected();
        var elsewhere = Templates.Parse("""<Object><UserLevelButton/></Object>""")!.Copy(Canvas.Layers.Popups.Object).Below<FlyUpAnimationTarget>();
        var flyUp = new FlyUpAnimation(new(Table.Currency, Currency.StoreXP, 150), default) { FlyUpAnimationTarget = elsewhere };
        flyUp.SourceAnimation();
        Gain(150);
        Until(static () => GlobalData.Level == 2);
        Assert.Equal((1, true), (LevelOnFeed, flyUp.IsAnimating));
        Until(static () => LevelOnFeed == 2);
    }

    static int LevelOnFeed => Scene.All<ChallengeFeedHeader>().First(static header => header.IsActiveAndEnabled).Object.Below<UserLevelButton>()!.Level;

    [Fact]
    public void Experience_flies_to_the_level_whose_ring_fills_and_greets_the_new_one()
    {
        UntilConnected();
        var level = Canvas.FindUITarget("UserLevelButton")!.Get<UserLevelButton>()!;
        var flyUp = new FlyUpAnimation(new(Table.Currency, Currency.StoreXP, 150), default);
        flyUp.SourceAnimation();
        Gain(150);
        Until(() => level.Fill is > 0.5f and < 1);
        Assert.Equal(1, level.Level);
        Until(() => level is { Level: 2, IsFilling: false });
        Assert.Equal(UserLevelUtils.GetProgress(150), level.Fill, 0.01f);
    }

    [Fact]
    public void Whoever_waits_for_a_level_hears_of_it_although_its_answer_was_lost()
    {
        using var line = BeginOnBadLine();
        int reached = 0;
        Levels.Listen(GameEvent.OnPlayerLevelUp, level => reached = (int)level!);
        (line.DropsResponsesOf, line.DropsOnce) = ("player-xp/level-up", true);
        Gain(150);
        Until(() => reached == 2);
        Assert.Null(line.DropsResponsesOf);
        TakeErrors();
    }

    /// The game learns of the experience before the other device claims the level, or only after it.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_a_level_brings_is_there_also_when_another_device_was_faster_to_take_it(bool isStateStale)
    {
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        int coins = Coins;
        List<int> reached = [];
        Levels.Listen(GameEvent.OnPlayerLevelUp, level => reached.Add((int)level!));
        SpendElsewhere("1_11", -150);
        (line.DelaysResponseOnce, NetworkService.NetworkTimeoutSeconds) = ("player-xp", 600);
        _ = Levels.RefreshUserLevel();
        Until(() => line.DelaysResponseOnce is null);
        Assert.Null(Answer(KinloftAPI.Post<PlayerXpLevelUpResponse>("player-xp/level-up", null)).Error);
        // Another request makes the response stale, so the experience arrives together with the claimed level.
        if (isStateStale) _ = Levels.RefreshUserLevel();
        line.LetGo();
        Until(() => reached.Count > 0 && Coins > coins);
        // A claim that the server refuses is followed by another look at the level.
        Frames(180);
        Assert.Equal([2], reached);
        TakeErrors();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_a_level_brings_is_there_also_when_it_comes_after_the_greeting(bool readsSomethingElse)
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        (line.DelaysResponseOnce, NetworkService.NetworkTimeoutSeconds) = ("player-xp/level-up", 600);
        Gain(150);
        Until(() => Levels.CanLevelUp && line.DelaysResponseOnce is null);
        // The server has granted the reward already, so any other request may reveal it.
        _ = Engine.Get<UserManager>()!.ReconcileWallet();
        Canvas.Transition(Screens.LandingScreen);
        Until(static () => Shown() == "2");
        Tap(StringConstants.Continue);
        Until(static () => !Canvas.HasOpenOrQueuedPopup);
        if (readsSomethingElse)
        {
            Canvas.OpenPopup<SettingsPopup>();
            Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is { IsAnimating: false });
        }
        line.LetGo();
        if (readsSomethingElse)
        {
            Until(static () => GlobalData.UserData!.Inventory!.GetOwnedLineItems(Table.SeedPackBox).Count > 0);
            Frames(30);
            Canvas.CloseCurrentPopup();
        }
        Until(static () => CanvasManager.Top?.Name == nameof(NurtureSeedPackBoxPopup));
    }

    [Fact]
    public void A_level_that_the_server_fails_to_grant_is_asked_for_again()
    {
        Run($"CREATE TRIGGER Trouble BEFORE INSERT ON Levels BEGIN SELECT RAISE(ABORT, 'The disk is full.'); END");
        Gain(150);
        Until(static () => Levels.CanLevelUp && !IsCalling);
        Frames(30);
        Assert.Equal(1, Levels.GetState()!.Level);
        Run($"DROP TRIGGER Trouble");
        Until(static () => Levels.GetState()!.Level == 2);
        TakeErrors();

        void Run(FormattableString change) => InDatabase(data =>
        {
            data.Run(change);
            return true;
        });
    }

    [Fact]
    public void A_level_that_got_no_answer_is_taken_with_the_next_start()
    {
        long coins = Inventory.GetCount(Table.Currency, Currency.Coins);
        Server.Controls.Give(AuthServices.UserId, "1_11", 100);
        End();
        Begin();
        Until(() => Inventory.GetCount(Table.Currency, Currency.Coins) > coins);
        Assert.Equal((2, 2), (GlobalData.Level, Levels.GetState()!.Level));
    }
}
