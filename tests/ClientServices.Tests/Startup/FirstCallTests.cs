using Hollyrest.Backend;
using Kinloft.Client.Config;
using Kinloft.Client.Services;
using Kinloft.Common;

/// The client services' first calls to the local server that comes with the game.
public class FirstCallTests : GameTest
{
    readonly LocalServer server;

    /// The server starts after the base constructor, which sets the test's own folder.
    public FirstCallTests() => server = LocalServer.Start(port: 0, Path.Combine(Stage.Folders.Data, "server.sqlite"));

    [Fact]
    public void A_fresh_install_is_a_player_and_stays_that_one()
    {
        Begin(server.Address);
        Assert.False(Users.IsLoggedIn);
        Assert.Null(Ended(done => Users.Create(done)));
        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error), includeDetailedError: true)));
        var (id, name, token) = Player;
        Assert.True(id > 0);
        Assert.NotEmpty(name!);

        StartAgain();

        Assert.Equal((id, name, token), Player);
        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error), includeDetailedError: true)));
        FeatureService.Instance.RefreshFeatures();
        ConfigService.IsLoaded = false;
        ConfigService.Initialize();
        Until(() => FeatureService.Instance.HasRefreshed && ConfigService.IsLoaded);
        Assert.DoesNotContain(token!, Log);
    }

    [Fact]
    public void Who_began_without_a_network_gets_an_account_with_the_first_call()
    {
        Begin(server.Address);
        bool isMade = false;
        Users.CreateOffline(() => isMade = true, "Ivy");
        Until(() => isMade);

        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error), includeDetailedError: true)));
        var player = Player;
        Assert.True(player.Id > 0);
        Assert.False(ClientIdentifier.IsTemporaryOfflineUser);
        StartAgain();

        Assert.Equal(player, Player);
        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error), includeDetailedError: true)));
    }

    [Fact]
    public void A_guest_with_an_address_can_come_back_with_it()
    {
        Begin(server.Address);
        Assert.Null(Ended(done => Users.Create(done)));
        int id = Player.Id;
        Assert.Null(Ended(done => Users.UpdateEmailPassword("ivy@garden.org", "a-long-leaf", null, done)));
        Users.Logout();

        Assert.NotNull(Ended(done => Users.Login("ivy@garden.org", "a-wrong-leaf", done)));
        Assert.Null(Ended(done => Users.Login("ivy@garden.org", "a-long-leaf", done)));
        Assert.Equal(id, Player.Id);
        Assert.False(Users.User!.IsGuest);
    }

    static (int Id, string? Name, string? Token) Player => (Users.User!.Id, Users.User.Name, Users.User.SecretKey);

    public override void Dispose()
    {
        Stop();
        server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}
