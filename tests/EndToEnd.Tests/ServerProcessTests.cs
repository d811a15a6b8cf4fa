using Hollyrest;
using Stage;

public class ServerProcessTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    static bool Answers(string address)
    {
        using var request = new WebRequest("GET", $"{address}/clientcheck");
        request.Send().Wait();
        return request.Result == WebResult.Success;
    }

    [Fact]
    public void The_server_comes_back_where_it_was_when_it_dies_and_ends_with_the_game()
    {
        Folders.Data = folder;
        using (var server = new ServerProcess())
        {
            Until(static () => EnvironmentSettings.OwnServer.Length > 0);
            Assert.True(Answers(EnvironmentSettings.OwnServer));
            Assert.True(Complete(server.Ask("later 1")));
            Assert.False(Complete(server.Ask("later tomorrow")));

            server.Process!.Kill();
            Until(static () => !Answers(EnvironmentSettings.OwnServer));
            Until(static () => Answers(EnvironmentSettings.OwnServer));
        }
        Assert.False(Answers(EnvironmentSettings.OwnServer));
    }

    [Fact]
    public void A_server_that_cannot_start_says_where_it_failed()
    {
        Folders.Data = folder;
        Directory.CreateDirectory(Path.Combine(folder, "server.sqlite"));
        Assert.Equal(1, ServerProcess.Serve(port: 0));
        Assert.Contains("LocalServer.Start", Assert.Single(TakeErrors()));
    }

    /// System proxy: calls to the local server must bypass it.
    [Fact]
    public void A_proxy_is_for_what_lies_outside()
    {
        var (before, outside) = (HttpClient.DefaultProxy, new System.Net.WebProxy("http://127.0.0.1:1"));
        HttpClient.DefaultProxy = outside;
        try
        {
            Folders.Data = folder;
            using var server = new ServerProcess();
            Until(static () => EnvironmentSettings.OwnServer.Length > 0);
            using var client = new HttpClient();
            Assert.Equal("", Complete(client.GetStringAsync($"{EnvironmentSettings.OwnServer}/clientcheck")));
            Assert.Equal(outside.Address, HttpClient.DefaultProxy.GetProxy(new("http://example.org")));
        }
        finally { HttpClient.DefaultProxy = before; }
    }

    [Fact]
    public void In_the_east_too_the_player_hears_that_everything_is_lost()
    {
        Folders.Data = folder;
        File.WriteAllText(Path.Combine(folder, "server.sqlite"), "nonsense");
        var (zone, usual) = (Environment.GetEnvironmentVariable("TZ"), AuthServices.AccountLostMessage);
        Environment.SetEnvironmentVariable("TZ", "Europe/Berlin");
        try
        {
            using var server = new ServerProcess();
            Until(() =>
            {
                Loop.Step();
                return AuthServices.AccountLostMessage != usual;
            });
        }
        finally { Environment.SetEnvironmentVariable("TZ", zone); }
    }

    /// Arabic has another minus sign in numbers and another calendar in dates.
    [Fact]
    public void A_device_that_speaks_Arabic_has_a_server_too()
    {
        Folders.Data = folder;
        string? language = Environment.GetEnvironmentVariable("LC_ALL");
        Environment.SetEnvironmentVariable("LC_ALL", "ar_SA.UTF-8");
        try
        {
            using var server = new ServerProcess();
            Until(static () => EnvironmentSettings.OwnServer.Length > 0);
        }
        finally { Environment.SetEnvironmentVariable("LC_ALL", language); }
    }

    static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(3)), "it never happened");

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
