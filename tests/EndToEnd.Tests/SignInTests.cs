using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using LocalStorage = Hollyrest.LocalStorage;

public class SignInTests : PlayingTest
{
    static int Again()
    {
        End();
        Begin();
        return AuthServices.UserId;
    }

    static int AgainAnew()
    {
        End();
        Bootstrap.Begin();
        ArriveAnew();
        return AuthServices.UserId;
    }

    [Fact]
    public void A_fresh_install_becomes_a_guest_and_stays_that_player()
    {
        int player = AuthServices.UserId;
        Assert.NotEqual(0, player);
        Assert.Equal(player, Again());
    }

    [Fact]
    public void A_player_whom_the_server_has_lost_begins_anew()
    {
        int before = AuthServices.UserId;
        NUFManager.SaveFlag("hasVotedOnce", true);
        Assert.True(NUFManager.GetFlag("hasVotedOnce", false));
        Server.Dispose();
        StartServer("another");
        // The new server gives its first player the same id, but this player still needs the tutorial.
        Assert.Equal(before, AgainAnew());
        Assert.False(NUFManager.GetFlag("hasVotedOnce", false));
        Assert.Contains(TakeErrors(), static error => error.StartsWith("Failed to open session"));
        Assert.NotEqual(0, Again());
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void Who_strays_to_another_server_finds_the_way_back()
    {
        // A second account on this server, whose id the other server doesn't know.
        LocalStorage.SaveConfig("environment", "QA");
        int player = Again();

        Server.Dispose();
        StartServer("another");
        Assert.NotEqual(player, AgainAnew());
        Server.Dispose();
        StartServer("server");

        Assert.Equal(player, AgainAnew());
        Assert.Equal(2, TakeErrors().Count(static error => error.StartsWith("Failed to open session")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_whose_files_are_cut_off_or_gone_is_known_by_the_device(bool isGone)
    {
        int player = AuthServices.UserId;
        End();
        foreach (string file in Directory.GetFiles(Folders.Data, "*User*.dat", SearchOption.AllDirectories))
            if (isGone) File.Delete(file);
            else File.WriteAllText(file, "");
        Begin();

        Assert.Equal(player, AuthServices.UserId);
        Assert.Equal(isGone ? 0 : 1, TakeErrors().Count);
    }

    [Fact]
    public void Who_asks_the_server_too_early_is_answered_once_there_is_a_player()
    {
        // Pending calls of the old player would be refused after the logout, so they must be over first.
        UntilCaughtUp();
        Until(static () => WebRequest.Count is var (sent, ended) && sent == ended);
        UserService.Instance.Logout();
        var wallet = UserServices.GetWallet();
        Frames(10);
        Assert.False(wallet.IsCompleted);

        _ = AuthServices.Login();
        Until(() => wallet.IsCompleted);
        Assert.Equal(35_000, Complete(wallet).Data!.OwnedItems["1_2"].Count);
    }

    [Fact]
    public void Each_environment_has_a_player_of_its_own()
    {
        int player = AuthServices.UserId;
        LocalStorage.SaveConfig("environment", "QA");
        Assert.NotEqual(player, Again());
        LocalStorage.SaveConfig("environment", "Dev");
        Assert.Equal(player, Again());
    }

    [Fact]
    public void Services_that_were_shut_down_start_again_with_all_that_belongs_to_them()
    {
        for (int start = 1; start <= 2; start++)
        {
            Assert.True(CommonServiceFactory.ServiceExists<PusherService>(), $"no realtime after start {start}");
            Assert.True(CommonServiceFactory.ServiceExists<IRandom>());
            Again();
        }
    }
}
