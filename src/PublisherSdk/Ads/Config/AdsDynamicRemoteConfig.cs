using System.Globalization;
using System.Text.Json;
using Aldervane.Ads.Api.Models;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Config;

/// The settings of ads that depend on the player, as they are known now.
public static class AdsDynamicRemoteConfig
{
    public const string Supply = "AdsSupplyConfig";
    public static readonly string Internal = ForPlatform("AdsConfig"), Demand = ForPlatform("AdsDemand"), PlayerShield = ForPlatform("PlayerShieldConfig");

    public static IReadOnlyList<string> ConfigTypeNames => [Supply, Internal, Demand, PlayerShield];

    public static ConfigType? GetConfigType(string configType) => RemoteConfigPackage.DynamicRemoteConfigApi?.GetConfigType(configType);

    /// Filters that are null count for nothing. The later ones weigh more.
    public static ConfigProperty? GetProperty(string configType, string key, params IEnumerable<string?> filters) =>
        GetConfigType(configType)?.GetConfigProperty(key, [.. filters.OfType<string>()]);

    // What can't be read is false or 0; only what isn't there has its usual value.
    public static string? GetStringValue(string configType, string key, string? usual, params IEnumerable<string?> filters) =>
        GetProperty(configType, key, filters) is { } property ? property.Value : usual;

    public static bool GetBoolValue(string configType, string key, bool usual, params IEnumerable<string?> filters) =>
        GetProperty(configType, key, filters) is { } property ? bool.TryParse(property.Value, out bool value) && value : usual;

    public static int GetIntValue(string configType, string key, int usual, params IEnumerable<string?> filters) =>
        GetProperty(configType, key, filters)?.GetValueAsInt() ?? usual;

    public static double GetDoubleValue(string configType, string key, double usual, params IEnumerable<string?> filters) =>
        GetProperty(configType, key, filters) is not { } property ? usual
            : double.TryParse(property.Value, NumberStyles.Any, CultureInfo.InvariantCulture, out double value) ? value : 0;

    // ---- values that are JSON ----

    /// What isn't there, or empty, has its usual value. What can't be read is null.
    public static List<T>? GetListValue<T>(string configType, string key, List<T>? usual, params IEnumerable<string?> filters) =>
        GetProperty(configType, key, filters) is { Value.Length: > 0 } property ? property.GetValue<List<T>>() : usual;

    /// Undefined when there is nothing to read.
    public static JsonElement GetJsonValue(string configType, string key, params IEnumerable<string?> filters) =>
        RemoteValues.Parse(GetProperty(configType, key, filters)?.Value);

    /// A member of an object; the usual value when there is none of that kind.
    public static T? GetJsonMember<T>(string configType, string key, string member, T? usual, params IEnumerable<string?> filters) =>
        GetJsonValue(configType, key, filters).Find(member) is { } value && TryRead(value, out T? read) ? read : usual;

    /// Of all variants that have these tags.
    public static IEnumerable<JsonElement> GetJsonValues(string configType, string key, params IReadOnlyList<string> filters) =>
        (GetConfigType(configType)?.GetAllConfigProperties(key, filters) ?? []).Select(static property => RemoteValues.Parse(property.Value));

    static bool TryRead<T>(JsonElement value, out T? read)
    {
        try
        {
            read = value.Deserialize<T>();
            return read is not null;
        }
        catch (JsonException)
        {
            read = default;
            return false;
        }
    }

    /// By this tag settings of one ad type are known.
    public static string? TypeFilter(AdType adType) => adType == AdType.NONE ? null : $"type_{adType.ToString().ToLowerInvariant()}";

    static string ForPlatform(string name) => $"{name}-{NativeInfo.GetPlatform()}";
}
