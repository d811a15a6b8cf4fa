using System.Globalization;
using System.Text.Json;
using Aldervane.Ads.Api.Models;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Config;

/// Reads the remote ad settings of this player. Every call returns the current value.
public static class AdsDynamicRemoteConfig
{
    public const string Supply = "AdsSupplyConfig";
    public static readonly string Internal = ForPlatform("AdsConfig"), Demand = ForPlatform("AdsDemand"), PlayerShield = ForPlatform("PlayerShieldConfig");

    public static IReadOnlyList<string> ConfigTypeNames => [Supply, Internal, Demand, PlayerShield];

    public static ConfigType? GetConfigType(string configType) => RemoteConfigPackage.DynamicRemoteConfigApi?.GetConfigType(configType);

    /// Returns the variant that matches the filters best. Null filters are ignored, and later ones weigh more.
    public static ConfigProperty? GetProperty(string configType, string key, params IEnumerable<string?> filters) =>
        GetConfigType(configType)?.GetConfigProperty(key, [.. filters.OfType<string>()]);

    // Defaults only apply to missing settings: a value that can't be parsed becomes false or 0.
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

    // Defaults apply to missing and empty settings; a value that can't be parsed becomes null.
    public static List<int>? GetIntListValue(string configType, string key, List<int>? usual, params IEnumerable<string?> filters) =>
        GetListValue(configType, key, usual, filters);

    public static List<double>? GetDoubleListValue(string configType, string key, List<double>? usual, params IEnumerable<string?> filters) =>
        GetListValue(configType, key, usual, filters);

    public static List<string>? GetStringListValue(string configType, string key, List<string>? usual, params IEnumerable<string?> filters) =>
        GetListValue(configType, key, usual, filters);

    static List<T>? GetListValue<T>(string configType, string key, List<T>? usual, IEnumerable<string?> filters) =>
        GetProperty(configType, key, filters) is { Value.Length: > 0 } property ? property.GetValue<List<T>>() : usual;

    /// Returns an element of kind Undefined if the setting is missing or isn't JSON.
    public static JsonElement GetJsonValue(string configType, string key, params IEnumerable<string?> filters) =>
        JsonElementExtensions.Parse(GetProperty(configType, key, filters)?.Value);

    /// Returns the values of all variants that have these tags.
    public static IEnumerable<JsonElement> GetJsonValues(string configType, string key, params IReadOnlyList<string> filters) =>
        (GetConfigType(configType)?.GetAllConfigProperties(key, filters) ?? []).Select(static property => JsonElementExtensions.Parse(property.Value));

    // Reads a member of a JSON object. The default applies if it is missing or of another type.
    public static string? GetJsonStringValue(string configType, string key, string member, params IEnumerable<string?> filters) =>
        GetRecord(configType, key, filters).ReadText(member);

    public static bool GetJsonBoolValue(string configType, string key, string member, bool usual, params IEnumerable<string?> filters) =>
        GetRecord(configType, key, filters).ReadFlag(member) ?? usual;

    public static double GetJsonDoubleValue(string configType, string key, string member, double usual, params IEnumerable<string?> filters) =>
        GetRecord(configType, key, filters).ReadNumber(member) ?? usual;

    public static int GetJsonIntValue(string configType, string key, string member, int usual, params IEnumerable<string?> filters) =>
        (int)GetJsonDoubleValue(configType, key, member, usual, filters);

    static JsonElement GetRecord(string configType, string key, IEnumerable<string?> filters) =>
        GetJsonValue(configType, key, filters) is { ValueKind: JsonValueKind.Object or JsonValueKind.Undefined } record
            ? record
            : throw new InvalidDataException("Value is not a JSON object.");

    public static string? TypeFilter(AdType adType) => adType == AdType.NONE ? null : $"type_{adType.ToString().ToLowerInvariant()}";

    static string ForPlatform(string name) => $"{name}-{NativeInfo.GetPlatform()}";
}
