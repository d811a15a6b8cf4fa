using Hollyrest.Backend.Calls;
using Kinloft.Client.Services;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;
using Stage;

/// Actions recorded offline, which the client sends later and the test's own route accepts unchecked.
public sealed class ClientActionLogTests : BadLineTest
{
    readonly ScriptedPlayer player;

    /// Player and coins of each action, in the order in which the server has processed them.
    readonly List<(int Player, long Coins)> done = [];
    readonly HashSet<string> counted = [];

    public ClientActionLogTests()
    {
        ClientActionManager.Initialize(typeof(ClientActionManager).Assembly);
        player = new(Line.Entrance.Url) { Configure = static settings => settings.IsOfflineEnabled = true };
        player.StartGame();
        Run(player.SignIn(), player);
    }

    static UserService Users => UserService.Instance;
    static IClientActionLog Log => CommonServiceFactory.GetService<IClientActionLog>();

    protected override void AddRoutes(IEndpointRouteBuilder server) => server.Post<ClientActionsRequest>("clientactions", (call, request) =>
    {
        Assert.InRange(request.ClientActions!.Count, 1, 20);
        lock (done)
            foreach (var action in request.ClientActions.Cast<TransactionClientAction>().Where(action => counted.Add(action.Id!)))
                done.Add((call.PlayerId, action.Adjustments![0].Quantity));
        return new Response<ClientActionsResponse>(new() { Processed = request.ClientActions.ConvertAll(action => action.Id!) });
    });

    static void Earn(int from, int to)
    {
        for (int coins = from; coins <= to; coins++)
            Assert.True(ClientActionManager.Execute(new TransactionClientAction { Adjustments = [new() { CommodityKey = "coins", Quantity = coins }] }));
    }

    void UntilSent() => Time.Pass(static () => KinloftServices.IsInitialized && !Log.HasPendingClientActionsToSend, 0.1);

    void Restart()
    {
        ScriptedPlayer.CloseGame();
        player.StartGame();
    }

    [Fact]
    public void What_was_done_offline_counts_once_and_in_order_whenever_the_game_is_closed()
    {
        int id = Users.User!.Id;
        Line.IsDown = true;
        Earn(1, 45);
        Restart();
        (Line.IsDown, Line.DropsResponsesOf) = (false, "clientactions");
        Time.Pass(() => done.Count == 20, 0.1);
        Restart();
        Line.DropsResponsesOf = null;
        UntilSent();

        Assert.Equal(Enumerable.Range(1, 45).Select(coins => (id, (long)coins)), done);
        Restart();
        UntilSent();
        Assert.Equal(45, done.Count);
    }

    [Fact]
    public void What_somebody_has_not_sent_waits_until_he_is_back()
    {
        int ivy = Users.User!.Id;
        Run(player.Ask("get an address", heard => Users.UpdateEmailPassword("ivy@garden.org", "a-long-leaf", null, heard)), player);
        Line.IsDown = true;
        Earn(1, 3);
        Users.Logout();
        Line.IsDown = false;
        Run(player.SignIn(), player);
        int rose = Users.User!.Id;
        Earn(4, 4);
        UntilSent();
        Users.Logout();
        Run(player.Ask("come back", heard => Users.Login("ivy@garden.org", "a-long-leaf", heard)), player);
        UntilSent();

        Assert.Equal([4], CountedFor(rose));
        Assert.Equal([1, 2, 3], CountedFor(ivy));
        Assert.Equal(4, done.Count);

        IEnumerable<long> CountedFor(int id) => done.Where(one => one.Player == id).Select(one => one.Coins);
    }

    [Fact]
    public void Who_waits_for_the_server_to_know_everything_is_offline_only_until_it_does()
    {
        Line.IsDown = true;
        Earn(1, 3);
        bool isTold = false;
        var drain = Routines.Start(((ClientActionLog)Log).DrainPendingClientActions(5, () => isTold = true));
        Time.Pass(() => isTold, 0.1);
        Assert.True(NetworkService.ForceOffline);
        // More calls than may run at the same time.
        var questions = Enumerable.Range(0, 20)
            .Select(number => player.Begin("rename", heard => Users.Update(null, $"Ivy {number}", null, null, heard))).ToArray();
        Time.Pass(() => NetworkService.NumberOfConcurrentApiRequests >= NetworkService.MaxNumberOfConcurrentApiRequests, 0.1);

        Line.IsDown = false;
        Time.Pass(() => !drain.IsRunning && questions.All(static question => question.Answers is [null]), 0.1);
        Assert.Equal(3, done.Count);
        Assert.False(NetworkService.ForceOffline);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_begins_without_a_network_loses_nothing_by_it(bool restarts)
    {
        Users.Logout();
        Line.IsDown = true;
        bool isMade = false;
        Users.CreateOffline(() => isMade = true, "Ivy");
        Time.Pass(() => isMade, 0.1);
        Earn(1, 3);
        if (restarts) Restart();
        Line.IsDown = false;
        Run(player.SignIn(), player);
        UntilSent();

        Assert.Equal(Enumerable.Range(1, 3).Select(coins => (Users.User!.Id, (long)coins)), done);
    }
}
