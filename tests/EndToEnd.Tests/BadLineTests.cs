using System.Collections;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

/// Scripted players over an unreliable connection: every call is answered once, and both sides agree on what the player owns.
public sealed class BadLineTests : BadLineTest
{
    const double Hour = 3600;

    readonly ScriptedPlayer player;

    public BadLineTests()
    {
        player = new(Line.Entrance.Url);
        player.StartGame();
    }

    void Play(double seconds) => Run(player.Play(seconds), player);

    [Fact]
    public void In_an_hour_every_call_is_answered_once()
    {
        Line.Trouble = 0.2;
        Routines.Start(GoThroughTunnels());
        Play(Hour);

        Assert.True(player.Questions.Count > 200 && Line.Troubles > 50, $"{player.Questions.Count} questions, {Line.Troubles} troubles");
        Assert.DoesNotContain(player.Questions, static question => question.Answers is not [null]);
        Assert.Equal(UserService.Instance.User!.DisplayName, NameOnServer());
        Assert.Equal(UserService.Instance.User!.Id, Assert.Single(AccountsOfDevice()).UserId);
    }

    [Fact]
    public void At_any_time_both_sides_agree_to_the_last_coin()
    {
        var gardener = new Gardener(Line.Entrance.Url, Server);
        Line.Trouble = 0.2;
        Run(gardener.Play(Hour), gardener);
        Run(gardener.TakeStock(), gardener);

        Assert.Empty(gardener.Differences);
        Assert.Equal(PurchasesOnServer().OrderBy(static bought => bought.Key), gardener.Bought.OrderBy(static bought => bought.Key));
        Assert.Equal(DealsOnServer(), gardener.Deals);
        Assert.Equal(BookedFor(UserService.Instance.User!.Id),
            Gardener.Inventory.GetOwnedCommodities().Where(static one => one.Value > 0).OrderBy(static one => one.Key, StringComparer.Ordinal));
        Assert.Equal(["box", "can", "change", "growth", "prize", "region", "round", "seed", "votes", "water"], gardener.Harvest.Keys.Order());
        int level = gardener.Levels.CurrentLevel!.Level;
        Assert.True(
            level > 5 && gardener.Bought.Count > 3 && gardener.Deals > 3 && gardener.Refusals > 5,
            $"level {level}, {gardener.Bought.Count} things bought, {gardener.Deals} deals, {gardener.Refusals} refused");
    }

    [Fact]
    public void Whatever_failed_the_game_ends_up_with_what_the_server_says()
    {
        ScriptedPlayer.CloseGame();
        var gardener = new Gardener(Line.Entrance.Url, Server) { HasGameSettings = true };
        gardener.StartGame();
        Line.Trouble = 0.2;
        Run(gardener.Play(Hour / 6), gardener);
        Assert.Contains(gardener.Questions, static question => question.Answers is [not null]);

        Line.Trouble = 0;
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
        var gardener = new Gardener(Line.Entrance.Url, Server) { HasGameSettings = true };
        gardener.StartGame();
        Run(gardener.SignIn(), gardener);
        Server.Controls.Give(UserService.Instance.User!.Id, "1_2", 100_000);

        Line.Trouble = 0.5;
        Run(gardener.Insist("Watering_Cans", times: 20), gardener);
        Line.Trouble = 0;

        Assert.Equal(20, PurchasesOnServer()["Watering_Cans"]);
    }

    [Fact]
    public void Every_morning_the_water_and_the_daily_offers_are_back()
    {
        var gardener = new Gardener(Line.Entrance.Url, Server);
        Line.Trouble = 0.2;
        for (int day = 0; day < 7; day++)
        {
            Run(gardener.Morning(), gardener);
            var tomorrow = Loop.UtcNow.AddDays(1);
            Time.Pass(() => Loop.UtcNow >= tomorrow, 60);
        }
        Line.Trouble = 0;

        Assert.Equal(Enumerable.Repeat(12L, 7), gardener.WaterInTheMorning);
        Assert.Equal(7, PurchasesOnServer()["Diamonds_Few"]);
    }

    /// Purchases that the server has booked, except for the listing that players buy while they close the game.
    Dictionary<string, int> PurchasesOnServer()
    {
        Dictionary<string, int>? purchases = null;
        NetworkService.QueueNetworkRequest(CommonServiceFactory.GetService<NetworkRequestFactory>().GetKinloftStore(null, null, answer =>
            purchases = answer.Data!.PurchaseCounts!.UserStoreListingPurchaseCounts ?? []));
        Time.Pass(() => purchases is not null, 0.1);
        purchases!.Remove("Water_4");
        return purchases;
    }

    List<KeyValuePair<string, long>> BookedFor(int player) => Server.Data.All(
        $"SELECT Commodity, SUM(Change) FROM Ledger WHERE Player = {player} GROUP BY Commodity HAVING SUM(Change) > 0 ORDER BY Commodity",
        static row => KeyValuePair.Create(row.GetString(0), row.GetInt64(1)));

    int DealsOnServer() =>
        Server.Data.One($"SELECT COUNT(*) FROM Ledger WHERE Type IN ('ItemPurchase', 'DiamondToCoinConvert') AND Change > 0", static row => row.GetInt32(0));

    IEnumerator GoThroughTunnels()
    {
        while (true)
        {
            yield return Wait.Seconds(600);
            Line.IsDown = true;
            yield return Wait.Seconds(60);
            Line.IsDown = false;
        }
    }

    [Fact]
    public void Who_is_thrown_out_comes_in_again_as_the_same_player()
    {
        Play(0);
        int id = UserService.Instance.User!.Id;
        Server.Controls.EndSessions(id);
        var refused = player.Begin("open", static heard => UserService.Instance.Open(null, null, (_, error) => heard(error), includeDetailedError: true));
        Time.Pass(() => refused.Answers.Count > 0, 0);
        Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, refused.Answers[0]?.ErrorCode);

        var back = Routines.Start(player.SignInAgain());
        Time.Pass(() => !back.IsRunning, 0);
        Assert.Equal(id, UserService.Instance.User!.Id);
        Assert.Null(Assert.Single(player.Questions[^1].Answers));
    }

    string? NameOnServer()
    {
        string? name = null;
        UserService.Instance.Open(null, null, (answer, _) => name = answer?.User?.DisplayName);
        Time.Pass(() => name is not null, 0.1);
        return name;
    }

    List<AutoLoginMatchedUserDto> AccountsOfDevice()
    {
        List<AutoLoginMatchedUserDto>? accounts = null;
        UserService.Instance.AttemptMultipleAccountAutoLogin((answer, _) => accounts = answer?.MatchingUsers);
        Time.Pass(() => accounts is not null, 0.1);
        return accounts!;
    }
}
