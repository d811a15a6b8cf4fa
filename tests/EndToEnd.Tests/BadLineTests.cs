using System.Collections;
using Hollyrest.Backend;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

/// The real client and the real server, with trouble between them.
public sealed class BadLineTests : StageTest
{
    const double Hour = 3600;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly LocalServer server;
    readonly BadLine line;
    readonly NetworkTime time;
    readonly ScriptedPlayer player;

    public BadLineTests()
    {
        Folders.Data = Path.Combine(folder, "device");
        Folders.Cache = Path.Combine(folder, "cache");
        // Its own would still be in the making when the test ends.
        server = LocalServer.Start(port: 0, Path.Combine(folder, "server.sqlite"), contentFolder: Path.Combine(AppContext.BaseDirectory, "content"));
        line = new(() => server.Address);
        time = new(line.Entrance, static () => LocalStorage.IsWriting || CommonServiceFactory.GetServiceIfExists<BackgroundWork>() is { HasWorkRemaining: true });
        player = new(line.Entrance.Url);
        player.StartGame();
    }

    void Play(double seconds) => Run(player.Play(seconds), player);

    void Run(IEnumerator steps, ScriptedPlayer player)
    {
        var running = Routines.Start(steps);
        time.Pass(() => !running.IsRunning, 0.1, () => string.Join('\n', player.Questions.TakeLast(5)));
    }

    [Fact]
    public void In_an_hour_every_call_is_answered_once()
    {
        line.Trouble = 0.2;
        Routines.Start(GoThroughTunnels());
        Play(Hour);

        Assert.True(player.Questions.Count > 200 && line.Troubles > 50, $"{player.Questions.Count} questions, {line.Troubles} troubles");
        Assert.DoesNotContain(player.Questions, static question => question.Answers is not [null]);
        Assert.Equal(UserService.Instance.User!.DisplayName, NameOnServer());
        Assert.Equal(UserService.Instance.User!.Id, Assert.Single(AccountsOfDevice()).UserId);
    }

    [Fact]
    public void At_any_time_both_sides_agree_to_the_last_coin()
    {
        var gardener = new Gardener(line.Entrance.Url, server);
        line.Trouble = 0.2;
        Run(gardener.Play(Hour), gardener);
        Run(gardener.TakeStock(), gardener);

        Assert.Empty(gardener.Differences);
        Assert.Equal(PurchasesOnServer().OrderBy(static bought => bought.Key), gardener.Bought.OrderBy(static bought => bought.Key));
        Assert.Equal(DealsOnServer(), gardener.Deals);
        Assert.Equal(BookedFor(UserService.Instance.User!.Id), Gardener.Inventory.GetOwnedCommodities().Where(static one => one.Value > 0).OrderBy(static one => one.Key, StringComparer.Ordinal));
        Assert.Equal(["box", "can", "change", "growth", "prize", "region", "round", "seed", "votes", "water"], gardener.Harvest.Keys.Order());
        int level = gardener.Levels.CurrentLevel!.Level;
        Assert.True(level > 5 && gardener.Bought.Count > 3 && gardener.Deals > 3 && gardener.Refusals > 5, $"level {level}, {gardener.Bought.Count} things bought, {gardener.Deals} deals, {gardener.Refusals} refused");
    }

    [Fact]
    public void Whatever_failed_the_game_ends_up_with_what_the_server_says()
    {
        ScriptedPlayer.CloseGame();
        var gardener = new Gardener(line.Entrance.Url, server) { HasGameSettings = true };
        gardener.StartGame();
        line.Trouble = 0.2;
        Run(gardener.Play(Hour / 6), gardener);
        Assert.Contains(gardener.Questions, static question => question.Answers is [not null]);

        line.Trouble = 0;
        Run(gardener.Rest(), gardener);
        gardener.Differences.Clear();
        Run(gardener.TakeStock(), gardener);

        Assert.Empty(gardener.Differences);
        Assert.DoesNotContain(gardener.Questions, static question => question.Answers.Count != 1);
    }

    [Fact]
    public void Who_presses_Buy_until_it_works_pays_once()
    {
        ScriptedPlayer.CloseGame();
        var gardener = new Gardener(line.Entrance.Url, server) { HasGameSettings = true };
        gardener.StartGame();
        Run(gardener.SignIn(), gardener);
        server.Controls.Give(UserService.Instance.User!.Id, "1_2", 100_000);

        line.Trouble = 0.5;
        Run(gardener.Insist("Watering_Cans", times: 20), gardener);
        line.Trouble = 0;

        Assert.Equal(20, PurchasesOnServer()["Watering_Cans"]);
    }

    [Fact]
    public void Every_morning_the_water_is_back_and_there_is_a_new_gift()
    {
        var gardener = new Gardener(line.Entrance.Url, server);
        line.Trouble = 0.2;
        for (int day = 0; day < 7; day++)
        {
            Run(gardener.Morning(), gardener);
            var tomorrow = Loop.UtcNow.AddDays(1);
            time.Pass(() => Loop.UtcNow >= tomorrow, 60);
        }
        line.Trouble = 0;

        Assert.Equal(Enumerable.Repeat(12L, 7), gardener.WaterInTheMorning);
        Assert.Equal(7, PurchasesOnServer()["Daily_Reward"]);
    }

    /// Except for those during which the player closed the game.
    Dictionary<string, int> PurchasesOnServer()
    {
        Dictionary<string, int>? purchases = null;
        NetworkService.QueueNetworkRequest(CommonServiceFactory.GetService<NetworkRequestFactory>().GetKinloftStore(null, null, answer =>
            purchases = answer.Data!.PurchaseCounts!.UserStoreListingPurchaseCounts ?? []));
        time.Pass(() => purchases is not null, 0.1);
        purchases!.Remove("Water_4");
        return purchases;
    }

    /// All that ever came and went, counted together.
    List<KeyValuePair<string, long>> BookedFor(int player) => server.Data.All(
        $"SELECT Commodity, SUM(Change) FROM Ledger WHERE Player = {player} GROUP BY Commodity HAVING SUM(Change) > 0 ORDER BY Commodity", static row => KeyValuePair.Create(row.GetString(0), row.GetInt64(1)));

    int DealsOnServer() => server.Data.One($"SELECT COUNT(*) FROM Ledger WHERE Type IN ('ItemPurchase', 'DiamondToCoinConvert') AND Change > 0", static row => row.GetInt32(0));

    /// Every ten minutes there is no connection for a minute.
    IEnumerator GoThroughTunnels()
    {
        while (true)
        {
            yield return Wait.Seconds(600);
            line.IsDown = true;
            yield return Wait.Seconds(60);
            line.IsDown = false;
        }
    }

    [Fact]
    public void Who_is_thrown_out_comes_in_again_as_the_same_player()
    {
        Play(0);
        int id = UserService.Instance.User!.Id;
        server.Controls.EndSessions(id);
        var refused = player.Begin("open", static heard => UserService.Instance.Open(null, null, (_, error) => heard(error), includeDetailedError: true));
        time.Pass(() => refused.Answers.Count > 0, 0);
        Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, refused.Answers[0]?.ErrorCode);

        var back = Routines.Start(player.SignInAgain());
        time.Pass(() => !back.IsRunning, 0);
        Assert.Equal(id, UserService.Instance.User!.Id);
        Assert.Null(Assert.Single(player.Questions[^1].Answers));
    }

    string? NameOnServer()
    {
        string? name = null;
        UserService.Instance.Open(null, null, (answer, _) => name = answer?.User?.DisplayName);
        time.Pass(() => name is not null, 0.1);
        return name;
    }

    List<AutoLoginMatchedUserDto> AccountsOfDevice()
    {
        List<AutoLoginMatchedUserDto>? accounts = null;
        UserService.Instance.AttemptMultipleAccountAutoLogin((answer, _) => accounts = answer?.MatchingUsers);
        time.Pass(() => accounts is not null, 0.1);
        return accounts!;
    }

    public override void Dispose()
    {
        ScriptedPlayer.CloseGame();
        NetworkService.AlwaysOnline = false;
        line.Dispose();
        server.Dispose();
        TestFolder.Delete(folder);
        base.Dispose();
    }
}
