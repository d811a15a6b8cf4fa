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

            server.Process!.Kill();
            Until(static () => !Answers(EnvironmentSettings.OwnServer));
            Until(static () => Answers(EnvironmentSettings.OwnServer));
        }
        Assert.False(Answers(EnvironmentSettings.OwnServer));
    }

    [Fact]
    public void In_the_east_too_the_player_hears_that_everything_is_lost()
    {
        Folders.Data = folder;
        File.WriteAllText(Path.Combine(folder, "server.sqlite"), "nonsense");
        var (zone, usual) = (Environment.GetEnvironmentVariable("TZ"), AuthServices.WhyGone);
        Environment.SetEnvironmentVariable("TZ", "Europe/Berlin");
        try
        {
            using var server = new ServerProcess();
            Until(() =>
            {
                Loop.Step();
                return AuthServices.WhyGone != usual;
            });
        }
        finally { Environment.SetEnvironmentVariable("TZ", zone); }
    }

    static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(3)), "it never happened");

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
