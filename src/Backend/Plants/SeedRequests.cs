using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.Configuration;
using Verrow.Common.Gifting;

namespace Hollyrest.Backend.Plants;

/// Stores which seed packs players request from friends, and which ones were sent.
static class SeedRequests
{
    /// Defaults of the settings: the lowest level for requests, the number of packs that a player can send in a day, and the rarities that can be requested.
    public const int MinLevel = 4, MaxSentPerDay = 5;
    public static readonly Rarity[] Rarities = [Rarity.Common, Rarity.Uncommon, Rarity.Rare];

    static readonly TimeSpan period = TimeSpan.FromHours(24);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS SeedRequests (
                Player INTEGER PRIMARY KEY REFERENCES Players, Seed INTEGER NOT NULL, Asked TEXT NOT NULL,
                IsFulfilled INTEGER NOT NULL DEFAULT 0)
            """);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS SeedGifts (
                Id INTEGER PRIMARY KEY, Sender INTEGER NOT NULL REFERENCES Players, Receiver INTEGER NOT NULL REFERENCES Players,
                Seed INTEGER NOT NULL, Time TEXT NOT NULL, IsClaimed INTEGER NOT NULL DEFAULT 0)
            """);
        data.AdmitNeighbours("SeedRequests", "Player");
        data.AdmitNeighbours("SeedGifts", "Sender", "Receiver");
        data.AddColumn("SeedGifts", "TransactionId TEXT");
    }

    public static SendSeedPackConfig ReadSettings(Call call) => ConfigurationRoutes.Read<SendSeedPackConfig>(call.Data, "sending_seed_pack_settings");

    public static AskForGiftStatusDto StatusOf(Call call, int player)
    {
        var (seed, asked, isFulfilled) = call.Data.One($"SELECT Seed, Asked, IsFulfilled FROM SeedRequests WHERE Player = {player}",
            static row => (row.GetInt32(0), row.GetDateTime(1), row.GetBoolean(2)));
        var sent = call.Data.All($"SELECT Time FROM SeedGifts WHERE Sender = {player} AND Time > {call.Now - period} ORDER BY Time",
            static row => row.GetDateTime(0))
            .FindAll(time => call.IsWithin(period, time));
        bool isOpen = seed > 0 && call.IsWithin(period, asked);
        return new()
        {
            RequestedCommodityKey = Seed.Find(seed)?.PackKey, CanRequest = !isOpen, HasReceivedNew = isFulfilled,
            IsActive = isOpen && !isFulfilled, CooldownExpiration = seed > 0 ? asked + period : null,
            CompletedRequests = call.Data.One($"SELECT COUNT(*) FROM SeedGifts WHERE Receiver = {player}", static row => row.GetInt32(0)),
            SentAmount = sent.Count, SentCooldownExpiration = sent is [var first, ..] ? first + period : null,
        };
    }

    public static void Ask(Call call, int player, Seed seed)
    {
        call.Data.Run(
            $"""
            INSERT INTO SeedRequests (Player, Seed, Asked) VALUES ({player}, {seed.Id}, {call.Now})
            ON CONFLICT DO UPDATE SET Seed = excluded.Seed, Asked = excluded.Asked, IsFulfilled = 0
            """);
        NeighbourPresence.Note(call, player);
    }

    /// Cancels requests for seeds that the player has found himself, so that he can request another one.
    public static void Withdraw(Call call, List<Seed> found)
    {
        foreach (var seed in found) call.Data.Run($"DELETE FROM SeedRequests WHERE Player = {call.PlayerId} AND Seed = {seed.Id} AND IsFulfilled = 0");
    }

    public static void Forget(Call call, int player)
    {
        call.Data.Run($"DELETE FROM SeedRequests WHERE Player = {player}");
        call.Data.Run($"UPDATE SeedGifts SET Time = {call.Now - period} WHERE Sender = {player}");
    }

    /// Stores a seed pack for the receiver, and notifies his game.
    public static void Send(Call call, int sender, int receiver, Seed seed)
    {
        call.Data.Run($"INSERT INTO SeedGifts (Sender, Receiver, Seed, Time) VALUES ({sender}, {receiver}, {seed.Id}, {call.Now})");
        call.Data.Run($"UPDATE SeedRequests SET IsFulfilled = 1 WHERE Player = {receiver} AND Seed = {seed.Id}");
        NeighbourPresence.Note(call, sender);
        call.Push(new GiftReceivedEvent { SenderUserId = sender }, receiver);
    }

    /// Claims the seed packs that wait for the player. Those that the same transaction has claimed before are returned as well, marked as given.
    public static List<(int Sender, Seed Seed, bool IsGiven)> Claim(Call call, string? transaction)
    {
        var gifts = call.Data.All(
            $"""
            SELECT Sender, Seed, IsClaimed FROM SeedGifts
            WHERE Receiver = {call.PlayerId} AND (IsClaimed = 0 OR TransactionId = {transaction}) ORDER BY Id
            """,
            static row => (Sender: row.GetInt32(0), Seed: Seed.Find(row.GetInt32(1))!, IsGiven: row.GetBoolean(2)));
        call.Data.Run($"UPDATE SeedGifts SET IsClaimed = 1, TransactionId = {transaction} WHERE Receiver = {call.PlayerId} AND IsClaimed = 0");
        return gifts.FindAll(static gift => gift.Seed is not null);
    }
}
