using System.Globalization;
using Stage;

namespace Kinloft.Client.Services;

/// Preferences of these services, separate for each environment.
public static class KinloftPlayerPrefs
{
    /// The name under which a key is stored.
    public static string MungeKey(string key) => $"{KinloftServices.Environment?.EnvironmentName}.{key}";

    public static string? GetString(string key, string? defaultValue = null) =>
        HasKey(MungeKey(key)) ? Preferences.Get(MungeKey(key)) : defaultValue;

    public static void SetString(string key, string newValue) => Preferences.Set(MungeKey(key), newValue);

    public static int GetInt(string key, int defaultValue = 0) => Preferences.Get(MungeKey(key), defaultValue);
    public static void SetInt(string key, int newValue) => Preferences.Set(MungeKey(key), newValue);

    /// Returns an unsigned number, whose key is munged twice. A stored text that isn't a number gives 0.
    public static uint GetUInt(string key, uint defaultValue = 0) =>
        GetString(MungeKey(key)) is not { } text ? defaultValue
        : uint.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out uint value) ? value : 0;

    public static void SetUInt(string key, uint newValue) => SetString(MungeKey(key), newValue.ToString(CultureInfo.InvariantCulture));

    /// Whether the preference exists. Unlike the other methods, this one takes the munged key, see <see cref="MungeKey"/>.
    public static bool HasKey(string key) => Preferences.Has(key);

    public static void DeleteKey(string key) => Preferences.Remove(MungeKey(key));
}
