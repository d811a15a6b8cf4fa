using System.Text.Json;

namespace Hollyrest.Backend.Publisher;

/// Remote settings that a developer has changed for one player or for all. The game replaces all its settings of a type at once, so every type with a change is
/// sent completely.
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

    /// Changes a setting. Without a value, the change is withdrawn.
    public static void Set(Database data, int player, string type, string key, string? value, IEnumerable<string> tags)
    {
        data.Run(
            $"""
            INSERT INTO PlayerSettings (Player, Type, Key, Tags, Value, Version) VALUES ({player}, {type}, {key}, {string.Join(',', tags.Order())}, {value}, 1)
            ON CONFLICT DO UPDATE SET Value = excluded.Value, Version = Version + 1
            """);
        // Placeholder: keeps the list of this type from ever being empty. A game that receives no settings of a type keeps its old ones, even those of another
        // player.
        data.Run(
            $"""
            INSERT INTO PlayerSettings (Player, Type, Key, Tags, Value, Version) VALUES ({Everybody}, {type}, 'published', '', 'true', 1)
            ON CONFLICT DO NOTHING
            """);
    }

    /// Settings of every type that was changed. Those of the player take precedence over those for everybody, and these over the game's defaults.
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
        /// Identity of a setting: two with the same type, key and tags exclude each other.
        internal (string, string, string) Place => (ConfigType, Key, string.Join(',', Tags.Order()));
    }

    sealed record SettingsOfType(Setting[] Properties);
}
