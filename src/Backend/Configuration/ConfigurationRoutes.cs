using System.Globalization;
using System.Text.Json;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Plants;
using Verrow.Common;

namespace Hollyrest.Backend.Configuration;

/// Settings and feature switches that the server sends to the game.
static class ConfigurationRoutes
{
    public static void MapConfiguration(this IEndpointRouteBuilder server)
    {
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Settings (Name TEXT PRIMARY KEY, Value TEXT NOT NULL)");
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Features (Name TEXT PRIMARY KEY, IsOn INTEGER NOT NULL)");

        server.Get("config", GetSettings);
        server.Get("config/features", GetFeatures).AllowAnonymous();
    }

    /// Values that a developer has set replace the defaults.
    static Response<SettingGetResponse> GetSettings(Call call)
    {
        var settings = new Dictionary<string, string>(Defaults.All.Concat(WateringCanSale.SettingsAt(call.Now)))
        {
            ["econFiles"] = call.Service<Publication>().Announce($"http://{call.Host}/{ContentRoutes.Folder}", call.Now),
            [Sale.Setting] = Sale.Announce(call.Now),
        };
        foreach (var (name, value) in call.Data.All($"SELECT Name, Value FROM Settings", static row => (row.GetString(0), row.GetString(1))))
            settings[name] = value;
        return new SettingGetResponse { Settings = settings };
    }

    /// Value of a setting, as the game gets it.
    public static string? Find(Call call, string name) =>
        FindOverride(call.Data, name) ?? Defaults.All.GetValueOrDefault(name) ?? WateringCanSale.SettingsAt(call.Now).GetValueOrDefault(name);

    static string? FindOverride(Database data, string name) => data.One($"SELECT Value FROM Settings WHERE Name = {name}", static row => row.GetString(0));

    /// Parses a setting as the game does: a value of another type counts as missing.
    public static T Find<T>(Call call, string name, T fallback) where T : IParsable<T> =>
        T.TryParse(Find(call, name), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    /// Whether a developer has switched this on. For switches without a default.
    public static bool IsOn(Database data, string name) => bool.TryParse(FindOverride(data, name), out bool isOn) && isOn;

    /// Reads a setting that is written as JSON. The default replaces a value that can't be read.
    public static T Read<T>(Database data, string name) where T : class => Read<T>(FindOverride(data, name), Defaults.All.GetValueOrDefault(name, "{}"));

    /// Reads a list of rewards, which may be written with single quotes. Commodities that don't exist are left out.
    public static List<LineItemAdjustmentDto> ReadRewards(Database data, string name) =>
        Read<List<LineItemAdjustmentDto>>(FindOverride(data, name)?.Replace('\'', '"'), Defaults.All[name]).FindAll(Commodities.CanBeGiven);

    /// Reads rewards that are written as an object, with quantities by commodity.
    public static List<LineItemAdjustmentDto> ReadAmounts(Database data, string name) => ToRewards(Read<Dictionary<string, long>>(data, name));

    public static List<LineItemAdjustmentDto> ToRewards(Dictionary<string, long> amounts) =>
        [.. amounts.Select(static one => Goods.Some(one.Key, one.Value)).Where(Commodities.CanBeGiven)];

    static T Read<T>(string? text, string usual) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text ?? usual, Defaults.Json) ?? Usual(); }
        catch (JsonException) { return Usual(); }

        T Usual() => JsonSerializer.Deserialize<T>(usual, Defaults.Json)!;
    }

    /// The game's own features are on unless they were switched off; others only when they were switched on.
    static Response<FeatureManifestResponse> GetFeatures(Call call)
    {
        var switches = call.Data.All($"SELECT Name, IsOn FROM Features", static row => (Name: row.GetString(0), IsOn: row.GetBoolean(1)))
            .ToLookup(static feature => feature.IsOn, static feature => feature.Name);
        return new FeatureManifestResponse { Manifest = [.. VerrowFeatures.Features.Except(switches[false]), .. switches[true]] };
    }
}
