using Hollyrest.Backend.Economy;
using Kinloft.Common.PlayerXp;

namespace Hollyrest.Backend.Levels;

/// How far players have come. Their experience is a commodity among the others; their level is the last one whose rewards they took.
static class Progress
{
    public static void Prepare(Database data) => data.Run(
        $"CREATE TABLE IF NOT EXISTS Levels (Player INTEGER PRIMARY KEY REFERENCES Players, Level INTEGER NOT NULL)");

    public static PlayerXpDto Of(Database data, int player, Holdings holdings) => new()
    {
        Level = Math.Max(1, data.One($"SELECT Level FROM Levels WHERE Player = {player}", static row => row.GetInt32(0))),
        Xp = holdings.Balance(Goods.ExperienceKey),
        Variant = LevelTable.Current.Variant,
    };

    public static void SetLevel(Database data, int player, int level) =>
        data.Run($"INSERT INTO Levels (Player, Level) VALUES ({player}, {level}) ON CONFLICT DO UPDATE SET Level = excluded.Level");

    /// For answers about the inventory, which bring the experience along.
    public static InventoryExtraData ToExtraData(this PlayerXpDto state) => new()
    {
        Data = new() { [InventoryExtraDataKey.PlayerXp.Value] = Messages.Serializer.Serialize(new PlayerXpInventoryExtraData { Status = state }) },
    };
}
