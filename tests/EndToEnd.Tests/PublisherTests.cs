using Aldervane;
using Aldervane.Analytics;
using Hollyrest.Backend;
using Hollyrest.Backend.Operations;
using Stage;

/// The publisher's client packages against the game's own server, which stands in for the publisher's.
public class PublisherTests : StageTest, IPushMessages
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public event Action<string>? TokenReceived;
    event Action<string>? IPushMessages.TokenFailed { add { } remove { } }
    event Action<string>? IPushMessages.Received { add { } remove { } }
    event Action<string>? IPushMessages.Opened { add { } remove { } }

    [Fact]
    public void The_server_at_home_takes_the_place_of_the_publisher()
    {
        Folders.Data = folder;
        var warnings = new List<string>();
        var report = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            if (kind != OutputKind.Info) warnings.Add(text);
            report(kind, text, exception);
        };

        CorrowinSdk.Start();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
        Frames(3600);
        // The server comes up later than the game.
        using var server = LocalServer.Start(0, Path.Combine(folder, "server.sqlite"));
        CommonConfig.OwnServer = server.Address;
        Until(static () => AnalyticsPackage.AnalyticsApi!.GetDeviceToken() is not null);
        bool isSent = false;
        AnalyticsPackage.AnalyticsApi!.Flush(() => isSent = true);
        Until(() => isSent);
        CorrowinSdk.End();
        var logged = server.Controls.ListEvents();
        Assert.Single(logged, static one => one.Name == "sys.install");
        Assert.Equal(logged, logged.OrderBy(static one => one.Time));
        Assert.Empty(warnings);
    }

    [Fact]
    public void Whoever_signs_in_next_gets_what_is_pushed_to_the_device()
    {
        Folders.Data = folder;
        using var server = LocalServer.Start(0, Path.Combine(folder, "server.sqlite"));
        CommonConfig.OwnServer = server.Address;
        IPushMessages.Current = this;
        CorrowinSdk.Start();
        var users = AldervaneServiceFactory.GetService<UserIdProvider>();
        users.UserIdChanged("320");
        TokenReceived!("meadow");
        foreach (string? player in (string?[])["320", null, "321", "321"]) users.UserIdChanged(player);
        Until(static () => AnalyticsPackage.AnalyticsApi!.GetDeviceToken() is not null);
        bool isSent = false;
        AnalyticsPackage.AnalyticsApi!.Flush(() => isSent = true);
        Until(() => isSent);
        var logged = Assert.Single(server.Controls.ListEvents("sys.push_token_received"));
        Assert.Equal(("321", "meadow"), (logged.Player, logged.Parameters["push_token"].GetString()));
    }

    [Fact]
    public void A_published_document_holds_from_the_next_start_at_which_the_last_is_no_longer_fresh()
    {
        Folders.Data = folder;
        using var server = LocalServer.Start(0, Path.Combine(folder, "server.sqlite"));
        CommonConfig.OwnServer = server.Address;
        Assert.True(Play());
        Assert.Equal("Done", new ServerConsole(server).Answer("""publish {"heartbeat": {"enabled": false}}"""));
        Assert.True(Play());
        Loop.UtcNow += TimeSpan.FromMinutes(61);
        Assert.False(Play());
        Assert.False(Play());
        Assert.NotEqual("Done", new ServerConsole(server).Answer("publish {"));

        // Runs the publisher's packages for 40 seconds, and returns whether they have sent a heartbeat. Events left over from the last run may arrive late and
        // don't count.
        bool Play()
        {
            var begun = Loop.UtcNow;
            CorrowinSdk.Start();
            double end = Loop.UnscaledNow + 40;
            Until(() => Loop.UnscaledNow > end);
            bool isSent = false;
            AnalyticsPackage.AnalyticsApi!.Flush(() => isSent = true);
            Until(() => isSent);
            return server.Controls.ListEvents("sys.heartbeat").Any(one => one.Time >= begun);
        }
    }

    /// Time passes only while no call is under way.
    static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(WebRequest.Count is var (sent, ended) && sent > ended ? 0 : 0.1);
        return condition();
    }, TimeSpan.FromMinutes(3)), "it never happened");

    public override void Dispose()
    {
        CorrowinSdk.End();
        IPushMessages.Current = new DesktopPushMessages();
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
