using System.Text.Json;
using Aldervane.Analytics;
using Hollyrest;
using Hollyrest.Backend.Publisher;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

/// What a stranger reads of a player's hour.
public class AnalyticsPlayTests : PlayingTest
{
    static int Count(int currency) => GlobalData.UserData!.Inventory!.GetCount(Table.Currency, currency);

    List<ToldEvent> Told(string name)
    {
        bool isSent = false;
        AnalyticsPackage.AnalyticsApi!.Flush(() => isSent = true);
        Until(() => isSent);
        return Server.Controls.ListEvents(name);
    }

    static string? Read(ToldEvent told, string key) => told.Parameters.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;

    [Fact]
    public void Coins_and_diamonds_add_up_to_what_the_player_owns()
    {
        Complete(TransactionCreator.ToTransaction(GlobalData.GameData!.Items.Get(2007)!).TryTransaction());
        Complete(TransactionCreator.CreateExchangeTransaction(new(Table.Currency, Currency.Coins, 300)).TryTransaction());
        EnterChallenge();
        Complete(Engine.Get<UserManager>()!.CatchUp());

        var told = Told("economy.transaction").FindAll(static one => one.Player == $"{GlobalData.UserId}");
        Assert.Equal((Count(Currency.Coins), Count(Currency.Diamonds)), (Sum("Coins"), Sum("Diamonds")));
        Assert.Equal([("Buy", "ItemPurchase", "2007"), ("Buy", "DiamondToCoinConvert", "2007")], told.FindAll(static one => Read(one, "transaction_type") == "Buy")
            .DistinctBy(static one => Read(one, "transaction_subtype")).Select(static one => (Read(one, "transaction_type"), Read(one, "transaction_subtype"), Read(one, "reference_id"))));
        Assert.Contains(told, static one => Read(one, "transaction_subtype") == "ChallengeSubmit");

        int Sum(string what) => told.Where(one => Read(one, "what") == what).Sum(static one => one.Parameters["change"].GetInt32());
    }

    [Fact]
    public void A_restart_within_the_game_is_no_new_session_and_a_new_start_is_one()
    {
        Assert.Equal(1, Sessions);
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal(1, Sessions);
        End();
        Begin();
        Assert.Equal(2, Sessions);

        // The clock runs once, however often the game has begun.
        long before = Seconds;
        double end = Loop.Now + 20;
        Until(() => Loop.Now >= end);
        Assert.InRange(Seconds - before, 15, 25);
    }

    static long Sessions => LocalStorage.GetFlag(FirebaseTracker, "sessionCount", 0L);
    static long Seconds => LocalStorage.GetFlag(FirebaseTracker, "secondsPlayed", 0L);
    const string FirebaseTracker = Tollmere.Analytics.FirebaseTracker.File;
}
