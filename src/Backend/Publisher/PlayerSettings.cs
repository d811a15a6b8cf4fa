using System.Text.Json;

namespace Hollyrest.Backend.Publisher;

/// Settings that the publisher makes for single players. What the game gets of a type takes the place of all that it had,
/// so a type that was ever touched always comes whole.
static class PlayerSettings
{
    public const int Everybody = 0;

    static readonly Lazy<List<Setting>> defaults = new(ReadDefaults);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS PlayerSettings (
                Player INTEGER NOT NULL, Type TEXT NOT NULL, Key TEXT NOT NULL, Tags TEXT NOT NULL, Value TEXT, Version INTEGER NOT NULL,
                PRIMARY KEY (Player, Type, Key, Tags))
            """);
        data.AdmitNeighbours("PlayerSettings", "Player");
    }

    /// Without a value, what was set there no longer holds.
    public static void Set(Database data, int player, string type, string key, string? value, IEnumerable<string> tags)
    {
        data.Run(
            $"""
            INSERT INTO PlayerSettings (Player, Type, Key, Tags, Value, Version) VALUES ({player}, {type}, {key}, {string.Join(',', tags.Order())}, {value}, 1)
            ON CONFLICT DO UPDATE SET Value = excluded.Value, Version = Version + 1
            """);
        // Says nothing, but there is always something to send: a game that gets nothing of a type keeps what it had, also of another player.
        data.Run(
            $"""
            INSERT INTO PlayerSettings (Player, Type, Key, Tags, Value, Version) VALUES ({Everybody}, {type}, 'published', '', 'true', 1)
            ON CONFLICT DO NOTHING
            """);
    }

    /// The player's own go before those for everybody, and these before what comes with the game.
    public static List<Setting> Of(Database data, int player, ICollection<string> types)
    {
        var set = data.All(
            $"""
            SELECT Key, Type, Value, rowid, Version, Tags FROM PlayerSettings
            WHERE Player IN ({Everybody}, {player}) AND Value IS NOT NULL ORDER BY Player DESC, rowid
            """,
            static row => new Setting(
                row.GetString(0), row.GetString(1), row.GetString(2), $"published-{row.GetInt64(3)}", row.GetInt32(4),
                row.GetString(5).Split(',', StringSplitOptions.RemoveEmptyEntries)));
        var touched = set.Select(static one => one.ConfigType).Intersect(types).ToHashSet();
        return [.. set.Concat(defaults.Value).Where(one => touched.Contains(one.ConfigType)).DistinctBy(static one => one.Place)];
    }

    static List<Setting> ReadDefaults()
    {
        using var file = typeof(PlayerSettings).Assembly.GetManifestResourceStream("default-config.json")!;
        var types = JsonSerializer.Deserialize<Dictionary<string, SettingsOfType>>(file, JsonSerializerOptions.Web)!;
        return [.. types.Values.SelectMany(static type => type.Properties)];
    }

    public sealed record Setting(string Key, string ConfigType, string Value, string Id, int Version, string[] Tags)
    {
        /// Where only one value can hold.
        internal (string, string, string) Place => (ConfigType, Key, string.Join(',', Tags.Order()));
    }

    sealed record SettingsOfType(Setting[] Properties);
}
