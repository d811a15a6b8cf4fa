using Hollyrest.Backend;
using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using GameStorage = Hollyrest.LocalStorage;

/// The game's own way in, before the real server.
public class SignInTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    LocalServer server;

    public SignInTests()
    {
        Folders.Data = Path.Combine(folder, "data");
        server = StartServer("one");
    }

    LocalServer StartServer(string name)
    {
        var started = LocalServer.Start(0, Path.Combine(folder, $"{name}.sqlite"));
        string servers = $"<Servers><environments><ServerAddresses environment='Dev' backend='{started.Address}'/></environments></Servers>";
        Templates.Source = new TemplateTexts(("Servers", servers)) { Behind = Templates.Source };
        return started;
    }

    static int Play()
    {
        new SceneObject("Engine").Add<Engine>();
        var services = Engine.Instance!.Object.Add<KinloftManager>();
        services.Run(services.Init());
        Until(() => services.IsInitialized);
        var login = AuthServices.Login();
        Until(() => login.IsCompleted);
        for (bool isOpen = false; !isOpen;)
        {
            var open = AuthServices.Open();
            Until(() => open.IsCompleted);
            isOpen = open.Result;
        }
        int player = AuthServices.UserId;
        services.ShutDown();
        Engine.Instance.Object.DestroyNow();
        return player;
    }

    /// Time passes only while no call is under way: none times out on a slow machine.
    static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(WebRequest.Count is var (sent, ended) && sent > ended ? 0 : 1 / 60.0);
        return condition();
    }, TimeSpan.FromSeconds(30)), "it never happened");

    [Fact]
    public void A_fresh_install_becomes_a_guest_and_stays_that_player()
    {
        int player = Play();
        Assert.NotEqual(0, player);
        Assert.Equal(player, Play());
    }

    [Fact]
    public void A_player_whom_the_server_has_lost_begins_anew()
    {
        Play();
        server.Dispose();
        server = StartServer("two");
        Assert.NotEqual(0, Play());
        Assert.Contains(TakeErrors(), static error => error.StartsWith("Failed to open session"));
        Assert.NotEqual(0, Play());
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void Each_environment_has_a_player_of_its_own()
    {
        int player = Play();
        GameStorage.SaveConfig("environment", "QA");
        Assert.NotEqual(player, Play());
        GameStorage.SaveConfig("environment", "Dev");
        Assert.Equal(player, Play());
    }

    [Fact]
    public void Services_that_were_shut_down_start_again_with_all_that_belongs_to_them()
    {
        new SceneObject("Engine").Add<Engine>();
        var services = Engine.Instance!.Object.Add<KinloftManager>();
        for (int start = 1; start <= 2; start++)
        {
            services.Run(services.Init());
            Until(() => services.IsInitialized);
            var login = AuthServices.Login();
            Until(() => login.IsCompleted);

            Assert.True(CommonServiceFactory.ServiceExists<PusherService>(), $"no realtime after start {start}");
            Assert.True(CommonServiceFactory.ServiceExists<IRandom>());
            services.ShutDown();
        }
    }

    public override void Dispose()
    {
        // A test that has failed leaves nothing running for the next one.
        if (KinloftServices.IsInitialized) KinloftServices.ShutDown();
        GameStorage.Configs = null;
        server.Dispose();
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
