using Hollyrest;
using Hollyrest.Backend.Content;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Test.ApiTest;
using Tollmere;

public class ConsoleTests : PlayingTest
{
    /// Entries that aren't pressed with the others: they restart the game, fail on purpose or need a graphics card.
    static readonly string[] drastic =
    [
        "System/Soft Restart", "System/Environment", "System/Localization/Next Language", "Tests/Assets/Force Crash", "System/Quality/Toggle Render Texture",
    ];

    /// Input for entries that need a certain text; the others accept any number.
    static readonly Dictionary<string, string> values = new()
    {
        ["Wallet/SeedPacks"] = "1004", ["Wallet/ToggleTitle"] = "1001", ["User/XP/SetXp"] = "900", ["User/Spoof User"] = "11111111-2222-3333-4444-555555555555",
    };

    static void Press(string path, string text)
    {
        DebugMenu.Instance!.Object.Below<TextField>(inactive: true)!.Text = text;
        Assert.True(DebugMenu.Do(path));
    }

    /// Errors that aren't the menu's fault: the server refuses an adjustment, another entry has restarted a collection, offers or scenes aren't ready, or a
    /// placement for videos has no setting.
    static bool IsExpected(string error) => error.Contains("\"StatusCode\":400")
        || error.Contains("nurture collection is not ready to be claimed") || error.Contains("Offer Wall is not available yet")
        || error.Contains("Interstitial Failed: NO_AD_READY") || error.Contains("empty json in default_rv_config");

    IEnumerable<string> ProblemsOf(string path) => TakeErrors().Where(static error => !IsExpected(error)).Select(error => $"{path}: {error}");

    [Fact]
    public void Every_entry_can_be_pressed()
    {
        UntilConnected();
        List<string> problems = [];
        foreach (string path in DebugMenu.Find("").Except([.. drastic, "User/Spoof User"]).ToList())
        {
            // Entries of a screen disappear when another entry leaves that screen.
            if (!DebugMenu.OptionExists(path)) continue;
            Press(path, values.FirstOrDefault(one => path.StartsWith(one.Key)).Value ?? "1");
            Frames(2);
            for (int i = 0; i < 300 && IsCalling; i++) Frames(1);
            problems.AddRange(ProblemsOf(path));
        }
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }

    [Fact]
    public void A_new_player_gets_partners_for_the_event_that_a_developer_wants_to_see()
    {
        UntilConnected();
        Loop.UtcNow = Fair.Get(Fair.Of(Loop.UtcNow).Id + 1).From.AddHours(3);
        Assert.True(DebugMenu.Do("fair 40"));
        Until(static () => Engine.Get<CoopManager>()!.Data?.TeamsAreFull == true);
    }

    [Fact]
    public void Entries_can_be_pressed_with_nonsense_while_the_game_begins()
    {
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        var pressed = new HashSet<string>(drastic);
        Until(() =>
        {
            if (DebugMenu.Instance is not null && DebugMenu.Find("").FirstOrDefault(pressed.Add) is { } next) Press(next, "no number'; DROP TABLE items --");
            // Entries may lead to any screen, so any but the loading screen will do.
            return pressed.Count > 50 && Engine.IsRunning && Canvas.TopScreen is { Name: not Screens.LoadingScreen };
        });
        // Entries may log which input they expect; only exceptions are faults.
        Assert.All(TakeErrors(), static error => Assert.DoesNotContain("Exception", error));
    }

    [Fact]
    public void A_stranger_finds_coins()
    {
        int before = Coins;
        DebugMenu.ToggleDebug(null);
        foreach (string entry in (string[])["Wallet >", "Coins >", "Add 1000 coins"])
        {
            Tap(entry);
            // Double tap protection: a second tap on the same place right away is ignored.
            Frames(60);
        }
        Until(() => Coins == before + 1000);
    }

    [Fact]
    public void Another_environment_has_another_player_and_the_way_back_leads_to_the_first()
    {
        int player = AuthServices.UserId;
        DebugMenu.ToggleDebug(null);
        for (int i = 0; i < 5; i++) DebugMenu.Do("System/Environment");
        DebugMenu.ToggleDebug(null);
        Frames(5);
        Assert.True(Engine.IsRunning);

        DebugMenu.Do("System/Environment");
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal(EnvironmentSettings.Environments.Test, EnvironmentSettings.LoadSavedEnvironment());
        for (int i = 0; i < 4; i++) DebugMenu.Do("System/Environment");
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal(player, AuthServices.UserId);
    }

    [Fact]
    public void Whoever_types_a_secret_plays_on_as_its_owner_and_the_log_never_has_it()
    {
        var other = new Device(() => Server);
        other.Create();
        Assert.NotEqual(other.PlayerId, AuthServices.UserId);
        var said = new List<string>();
        Output.Receiver listener = (_, text, _) => said.Add(text);
        Log.AddLogger(listener);

        Press("User/Spoof User", "not a secret");
        Assert.Contains(TakeErrors(), static error => error.Contains("You need a Secret"));
        Assert.False(DebugMenu.Do(other.Token!));
        Press("User/Spoof User", other.Token!);
        Until(static () => !Engine.IsRunning);
        Arrive();

        Assert.Equal(other.PlayerId, AuthServices.UserId);
        Assert.DoesNotContain(said, text => text.Contains(other.Token!));
        Log.RemoveLogger(listener);
    }

    [Fact]
    public void So_can_those_of_a_garden_that_is_being_designed()
    {
        DebugMenu.Do("c 1032");
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false } && DebugMenu.Find("Design Screen/").Any());
        var entries = DebugMenu.Find("Design Screen/").ToList();
        Assert.True(entries.Count > 15);
        foreach (string path in entries)
        {
            Press(path, path.Contains("Query") ? "radius DESC, spread" : "1001");
            Frames(3);
            Assert.Empty(ProblemsOf(path));
        }
        Press("Design Screen/Sorting/Query", "");
        // Nothing in this garden was bought, so the player owns none of it and every slot becomes empty.
        DebugMenu.Do("Design Screen/Shuffle With Owned");
        Assert.All(GlobalData.DesignData!.EntryData.Items, static item => Assert.Equal(0, item));

        Canvas.ClearScreenStack();
        Canvas.Transition(Screens.LandingScreen);
        Until(static () => !DebugMenu.Find("Design Screen/").Any());
    }

    [Fact]
    public void Calls_can_be_tried_without_the_game()
    {
        End();
        var start = new SceneObject("api").Add<ApiTestBootstrap>();
        Until(() => start.CurrentState == ApiTestBootstrap.State.Finished);
        Assert.False(Engine.Has<DesignManager>());
        ApiDebugButtons.SetupAPITestEnv();
        Press("verrow-user/get-profiles", "{ \"Ids\": [ nonsense");
        Assert.Contains(TakeErrors(), static error => error.Contains("GetProfilesRequest as JSON"));
        Press("verrow-user/get-profiles", $"{{ \"Ids\": [{AuthServices.UserId}] }}");
        Until(static () => DebugMenu.Text.Contains("Response: verrow-user/get-profiles"));
    }
}
