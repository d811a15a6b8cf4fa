using Hollyrest.Backend.Economy;
using Kinloft.Common.PlayerXp;

namespace Hollyrest.Backend.Levels;

/// Level and experience points of players. Points are a commodity in the inventory, and the level is the last one whose rewards were claimed.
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

    /// Converts the progress to the extra data of inventory responses.
    public static InventoryExtraData ToExtraData(this PlayerXpDto state) => new()
    {
        Data = new() { [InventoryExtraDataKey.PlayerXp.Value] = Messages.Serializer.Serialize(new PlayerXpInventoryExtraData { Status = state }) },
    };
}
