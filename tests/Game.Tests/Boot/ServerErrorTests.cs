using Hollyrest;
using Kinloft.Client.Services;
using Stage;
using Tollmere;

/// Tests the game in trouble, mostly at its start, such as a missing or closed server, a lost response, or a banned or deleted account.
public class ServerErrorTests : PlayingTest
{
    static string? Notice => Canvas.ErrorPopupCount > 0 ? Canvas.TopPopup!.AllBelow<Label>().First().Text : null;

    [Fact]
    public void Without_a_server_the_game_waits_says_so_and_goes_on_by_itself()
    {
        int player = AuthServices.UserId, port = new Uri(Server.Address).Port;
        End();
        Server.Dispose();
        double begun = Loop.UnscaledNow;
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is not null && Notice == "No connection");
        Assert.InRange(Loop.UnscaledNow - begun, 0, 2);
        Frames(60, seconds: 1);
        Assert.True(Canvas.IsTopScreen(Screens.LoadingScreen));

        StartServer("server", port);
        Arrive();
        Assert.Equal((player, 0), (AuthServices.UserId, Canvas.PopupCount));
        TakeErrors();
    }

    [Fact]
    public void A_start_whose_first_answer_is_lost_in_time_says_so_until_the_next_one_comes()
    {
        End();
        using var line = new BadLine(() => Server.Address) { DelaysResponseOnce = "device/open" };
        EnvironmentSettings.OwnServer = line.Entrance.Url;
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is not null && Notice == "No answer");
        Arrive();
        Assert.Equal(0, Canvas.PopupCount);
        TakeErrors();
    }

    [Fact]
    public void A_device_without_a_network_begins_by_itself_once_it_has_one()
    {
        End();
        Machine.NetworkOverride = Reachability.None;
        try
        {
            Bootstrap.Begin();
            Until(static () => CanvasManager.Instance is not null && Notice == "No connection");
            Frames(60, seconds: 1);
            Assert.True(Canvas.IsTopScreen(Screens.LoadingScreen));
        }
        finally { Machine.NetworkOverride = null; }
        Arrive();
        Assert.Equal(0, Canvas.PopupCount);
        TakeErrors();
    }

    [Fact]
    public void A_gap_in_the_line_costs_nobody_his_lessons()
    {
        Log.SetChannel(Log.Channel.Assets, on: true);
        End();
        using var line = new BadLine(() => Server.Address) { DropsResponsesOf = "nuf/default" };
        EnvironmentSettings.OwnServer = line.Entrance.Url;
        Bootstrap.Begin();
        Until(() => TakeErrors().Exists(static error => error.Contains("nuf_defaultConfig")));
        line.DropsResponsesOf = null;
        Arrive();
        Until(static () => NUFManager.Instance is { IsLoaded: true });
        Assert.NotNull(NUFManager.Instance!.FindFlow("NUFFirstGarden"));
        TakeErrors();
    }

    [Fact]
    public void The_games_own_server_is_waited_for_while_it_starts_and_missed_once_it_has_ended()
    {
        string address = EnvironmentSettings.OwnServer;
        End();
        (EnvironmentSettings.OwnServer, EnvironmentSettings.IsOwnServerAlive) = ("", true);
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is not null);
        Frames(60, seconds: 1);
        Assert.Null(Notice);

        EnvironmentSettings.IsOwnServerAlive = false;
        Until(static () => Notice == "No connection");
        EnvironmentSettings.OwnServer = address;
        Arrive();
        Assert.Equal(0, Canvas.PopupCount);
    }

    [Fact]
    public void A_running_game_sees_its_purse_also_when_the_server_has_lost_some_hours()
    {
        UntilCaughtUp();
        var (before, port, file) = (Coins, new Uri(Server.Address).Port, Path.Combine(Folders.Data, "..", "server.sqlite"));
        Server.Dispose();
        byte[] copy = File.ReadAllBytes(file + ".copy");
        StartServer("server", port);
        UntilConnected();
        foreach (int coins in (int[])[10, 20]) Server.Controls.Give(AuthServices.UserId, "1_2", coins);
        Until(() => Coins == before + 30);

        Server.Dispose();
        File.WriteAllBytes(file + ".copy", copy);
        File.SetLastWriteTimeUtc(file + ".copy", DateTime.UtcNow.AddHours(-3));
        File.WriteAllText(file, "");
        StartServer("server", port);
        Until(() => Coins == before);
        TakeErrors();
    }

    [Fact]
    public void Each_file_that_cant_be_fetched_ahead_is_told_of_unless_it_doesnt_exist()
    {
        UntilConnected();
        bool isRead = false;
        using var content = new FaultyServer(request => new(request.Path.Contains("missing") ? 404 : 503)
        {
            Delay = request.Path.Contains("tulip") ? 15 : 0, Until = () => isRead,
        });
        foreach (string name in (string[])["missing", "rose", "tulip"])
        {
            var package = PackageCreator.CreateCDNPackage(name);
            package.Remote = $"{content.Url}/{name}";
            Engine.Get<AssetManager>()!.AddToBackgroundQueue(package);
        }
        Until(static () => Notice is not null);
        Assert.Equal("Weak connection", Notice);
        Assert.True(IsAskedFor("rose"));

        Canvas.CloseErrorPopup();
        Until(static () => Notice is null);
        isRead = true;
        Until(static () => Notice is not null);
        Assert.True(IsAskedFor("tulip"));
        TakeErrors();

        bool IsAskedFor(string name) { lock (content.Requests) return content.Requests.Exists(request => request.Path.Contains(name)); }
    }

    [Theory]
    [InlineData("Back at noon.", "Back at noon.")]
    [InlineData("", "Hollyrest opens again soon. You can wait here: it goes on by itself.")]
    public void While_the_server_is_closed_its_own_words_tell_why_if_it_has_any(string given, string told)
    {
        End();
        Server.Controls.MaintenanceMessage = given;
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is not null && Notice == "The gardeners are at work");
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), label => label.Text == told);

        Server.Controls.MaintenanceMessage = null;
        Arrive();
        TakeErrors();
    }

    [Fact]
    public void Who_is_banned_reads_so_until_it_is_over()
    {
        int player = AuthServices.UserId;
        End();
        Server.Controls.Ban(player);
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is not null && Notice == "This account is closed");

        Server.Controls.LiftBans(player);
        Arrive();
        Assert.Equal(player, AuthServices.UserId);
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whose_account_was_deleted_elsewhere_reads_so_and_goes_on_with_one_new_one(bool isPlaying)
    {
        int player = AuthServices.UserId;
        if (!isPlaying) End();
        Server.Controls.Delete(player);
        if (isPlaying) _ = UserServices.Sync();
        else Bootstrap.Begin();
        ArriveAnew();
        Assert.Equal((player + 1, 0), (AuthServices.UserId, Canvas.PopupCount));
        TakeErrors();
    }

    /// Signing out everywhere on another device ends the session here. This device keeps its credentials and signs in again.
    [Fact]
    public void Whose_session_has_ended_plays_on()
    {
        int player = AuthServices.UserId;
        Server.Controls.EndSessions(player);
        _ = UserServices.Sync();
        Until(static () => Answer(UserServices.Sync()).IsSuccess);
        Assert.Equal((player, true, false), (AuthServices.UserId, Engine.IsRunning, AuthServices.IsAccountLost));
        TakeErrors();
    }

    [Fact]
    public void A_download_that_never_ends_is_told_at_once_and_holds_nobody_longer_than_the_server_wants_it()
    {
        using var stalling = new FaultyServer(static _ => new(body: "begun") { ClaimedLength = 1000, StallAfter = 5 });
        var usual = Loader.StallTimeout;
        (Loader.StallTimeout, Loader.CheckDelay) = (TimeSpan.FromMilliseconds(5), 1);
        End();
        // The data folder is new: with content on the disk, the game would start with that and load in the background.
        Folders.Data += "new";
        Server.Controls.SetSetting("econFiles",
            $$"""{"econFiles":[{"path":"1/econ_lite.sqlite","basePath":"{{stalling.Url}}","import":"GameDataImport","version":"1"}]}""");
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is not null && Notice == "No answer");
        // Five attempts for each of the two files. More would mean that the download has started over.
        Assert.Equal(10, stalling.Arrived);
        Assert.True(Canvas.IsTopScreen(Screens.LoadingScreen));

        Loader.StallTimeout = usual;
        Server.Controls.SetSetting("econFiles", null);
        Arrive();
        Assert.Equal(0, Canvas.PopupCount);
        TakeErrors();
    }

    /// Each state has an empty data folder of its own, as on a new device.
    [Theory]
    [InlineData(Bootstrap.State.Start)]
    [InlineData(Bootstrap.State.Login)]
    [InlineData(Bootstrap.State.Data)]
    [InlineData(Bootstrap.State.Loading)]
    [InlineData(Bootstrap.State.Finished)]
    public void Whenever_the_window_is_closed_or_the_game_restarted_there_is_one_player(Bootstrap.State state)
    {
        int before = AuthServices.UserId;
        Folders.Data += state;

        void BeginUntil(int frames)
        {
            End();
            var boot = Bootstrap.Begin();
            Until(() => boot.CurrentState >= state
                || state == Bootstrap.State.Finished && CanvasManager.Instance?.TopScreen?.Below<TermsOfServiceLayout>() is not null);
            StageTest.Frames(frames, seconds: 0);
        }

        for (int frames = 0; frames < 20; frames += 3) BeginUntil(frames);
        EventManager.Invoke(EngineEvent.Restart);
        Arrive();
        Assert.Equal(before + 1, AuthServices.UserId);
    }
}
