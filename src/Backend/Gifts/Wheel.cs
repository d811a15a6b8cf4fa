using Hollyrest.Backend.Economy;
using Microsoft.Data.Sqlite;
using Verrow.Common.Constants;
using Verrow.Common.GiftingWheel;

namespace Hollyrest.Backend.Gifts;

/// Prize wheel that a player has started. The results of all spins are drawn at the start.
sealed record Wheel(long Id, int Player, bool IsFirst, DateTime Started, int Spun, DateTime? Claimed)
{
    public static readonly string SpinKey = Goods.Key(ConstTables.Currency, ConstCurrency.Spin);

    /// In the order of the spins.
    public List<WheelSpinResult> Results { get; init; } = [];

    public bool IsRunning => Claimed is null;

    /// Number of spins that are left, including those that were won.
    public int SpinsLeft => Content.Prices.SpinsOfWheel
        + (int)Results.Take(Spun).Where(static won => won.SpinReward!.CommodityKey == SpinKey).Sum(static won => won.SpinReward!.Quantity) - Spun;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Wheels (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Player INTEGER NOT NULL REFERENCES Players, IsFirst INTEGER NOT NULL,
                Started TEXT NOT NULL, Spun INTEGER NOT NULL DEFAULT 0, Claimed TEXT)
            """);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Spins (
                Wheel INTEGER NOT NULL REFERENCES Wheels ON DELETE CASCADE, Number INTEGER NOT NULL, Petal INTEGER NOT NULL,
                Commodity TEXT NOT NULL, Quantity INTEGER NOT NULL, PRIMARY KEY (Wheel, Number))
            """);
        data.Run($"CREATE INDEX IF NOT EXISTS WheelsByPlayer ON Wheels (Player, Id)");
    }

    static Wheel Read(SqliteDataReader row) => new(row.GetInt64(0), row.GetInt32(1), row.GetBoolean(2), row.GetDateTime(3), row.GetInt32(4), row.TimeOrNull(5));

    /// Finds a wheel by its id, if it belongs to the player.
    public static Wheel? Find(Call call, string? id) =>
        Complete(call,
            call.Data.One(
                $"SELECT Id, Player, IsFirst, Started, Spun, Claimed FROM Wheels WHERE Player = {call.PlayerId} AND CAST(Id AS TEXT) = {id}", Read));

    public static Wheel? Last(Call call, bool isFirst = false) =>
        Complete(call,
            call.Data.One(
                $"""
                SELECT Id, Player, IsFirst, Started, Spun, Claimed FROM Wheels WHERE Player = {call.PlayerId} AND IsFirst = {isFirst}
                ORDER BY Id DESC LIMIT 1
                """, Read));

    static Wheel? Complete(Call call, Wheel? wheel) => wheel is null ? null : wheel with
    {
        Results = call.Data.All($"SELECT Petal, Commodity, Quantity FROM Spins WHERE Wheel = {wheel.Id} ORDER BY Number",
            static row => new WheelSpinResult { WheelIndex = row.GetInt32(0), SpinReward = Goods.Some(row.GetString(1), row.GetInt64(2)) }),
    };

    public static Wheel Start(Call call, bool isFirst, List<WheelSpinResult> results)
    {
        call.Data.Run($"INSERT INTO Wheels (Player, IsFirst, Started) VALUES ({call.PlayerId}, {isFirst}, {call.Now})");
        long id = call.Data.One($"SELECT last_insert_rowid()", static row => row.GetInt64(0));
        foreach (var (number, won) in results.Index())
            call.Data.Run(
                $"""
                INSERT INTO Spins (Wheel, Number, Petal, Commodity, Quantity)
                VALUES ({id}, {number}, {won.WheelIndex}, {won.SpinReward!.CommodityKey}, {won.SpinReward.Quantity})
                """);
        return Find(call, $"{id}")!;
    }

    public Wheel Spin(Call call)
    {
        call.Data.Run($"UPDATE Wheels SET Spun = {Spun + 1} WHERE Id = {Id}");
        return this with { Spun = Spun + 1 };
    }

    public void Claim(Call call) => call.Data.Run($"UPDATE Wheels SET Claimed = {call.Now} WHERE Id = {Id}");

    /// Ids of the friends whose gifts have paid for this wheel, the latest first.
    public List<int> Friends(Call call) => call.Data.All(
        $"""
        SELECT Sender FROM Gifts WHERE Receiver = {Player} AND Sender != {GiftRecords.GameSender} AND Opened <= {Started}
            AND Opened > COALESCE((SELECT MAX(Started) FROM Wheels WHERE Player = {Player} AND Id < {Id}), '') GROUP BY Sender ORDER BY MAX(Opened) DESC
        """, static row => row.GetInt32(0));
}
