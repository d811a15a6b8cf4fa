using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// Typed access to parsed JSON, where objects are dictionaries, arrays lists, integers longs and other numbers doubles. A missing key or a value of another
/// type gives the fallback.
public static partial class JSONUtils
{
    public static object? Get(this IReadOnlyDictionary<string, object?> dict, string key) => dict.GetValueOrDefault(key);
    public static string Get(this IReadOnlyDictionary<string, string> dict, string key, string fallback) => dict.GetValueOrDefault(key, fallback);
    public static int Get(this IReadOnlyDictionary<string, int> dict, string key, int fallback) => dict.GetValueOrDefault(key, fallback);

    /// The value as a T. Numbers are converted to the requested type; any other mismatch is logged and gives the fallback.
    [return: NotNullIfNotNull(nameof(fallback))]
    public static T? Get<T>(this IReadOnlyDictionary<string, object?> dict, string key, T? fallback = default)
    {
        if (!dict.TryGetValue(key, out object? value)) return fallback;
        if (default(T) is int or float or double || (default(T) is long && value is int)) return ToNumber(value, fallback!);
        // JSON has no date type, so times are stored as strings.
        if (default(T) is DateTime && value is string text
            && DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)) value = time;
        return SafeSet.CheckType(value, out T? typed, allowNull: true) ? typed! : fallback;
    }

    public static T? GetObject<T>(this IReadOnlyDictionary<string, object?> dict, string key) => dict.Get(key) is T fitting ? fitting : default;

    public static Dictionary<string, object?> GetDict(this IReadOnlyDictionary<string, object?> dict, string key) =>
        dict.GetObject<Dictionary<string, object?>>(key) ?? [];

    public static List<object?> GetList(this IReadOnlyDictionary<string, object?> dict, string key) => dict.GetObject<List<object?>>(key) ?? [];

    public static List<T> GetList<T>(this IReadOnlyDictionary<string, object?> dict, string key, Func<object?, T> convert) =>
        [.. dict.GetList(key).Select(convert)];

    public static List<int> GetIntList(this IReadOnlyDictionary<string, object?> dict, string key) => dict.GetList(key, static item => ToNumber(item, 0));
    public static List<string?> GetStringList(this IReadOnlyDictionary<string, object?> dict, string key) => dict.GetList(key, static item => item as string);

    public static bool GetBool(this IReadOnlyDictionary<string, object?> dict, string key, bool fallback = false) => dict.Get(key) switch
    {
        bool flag => flag,
        string text => bool.TryParse(text, out bool flag) && flag,
        _ => fallback,
    };

    public static int GetInt(this IReadOnlyDictionary<string, object?> dict, string key, int fallback = 0) => dict.Get(key) switch
    {
        long whole => unchecked((int)whole),
        int whole => whole,
        string text when int.TryParse(text, CultureInfo.InvariantCulture, out int whole) => whole,
        _ => fallback,
    };

    public static long GetLong(this IReadOnlyDictionary<string, object?> dict, string key) => dict.GetObject<long>(key);

    /// A string that isn't a number gives 0, not the fallback.
    public static float GetFloat(this IReadOnlyDictionary<string, object?> dict, string key, float fallback = 0) => dict.Get(key) switch
    {
        long whole => whole,
        double number => (float)number,
        float number => number,
        string text => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0,
        _ => fallback,
    };

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? GetString(this IReadOnlyDictionary<string, object?> dict, string key, string? fallback = "") => dict.Get(key) as string ?? fallback;

    public static T GetEnum<T>(this IReadOnlyDictionary<string, object?> dict, string key, T fallback = default) where T : struct, Enum =>
        Enum.TryParse(dict.Get(key) as string, ignoreCase: true, out T value) ? value : fallback;

    public static Vector3 GetVector3(this IReadOnlyDictionary<string, object?> dict, string key, Vector2 fallback = default) =>
        dict.GetList(key) is [var x, var y, var z] ? new(ToNumber(x, 0f), ToNumber(y, 0f), ToNumber(z, 0f)) : new(fallback, 0);

    /// Parses a time in the content's time zone into Unix seconds. Text in another format counts as DateTime.MinValue.
    public static long GetDateFromString(this IReadOnlyDictionary<string, object?> dict, string key, string format, long fallback)
    {
        if (dict.Get(key) is not string text) return fallback;
        DateTime.TryParseExact(text, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time);
        return QuenlythToUnixTime(time);
    }

    /// Content times are in UTC-8 all year round, without daylight saving time.
    public static long QuenlythToUnixTime(DateTime dateTime) => Tollmere.Time.ToLong(DateTime.SpecifyKind(dateTime, DateTimeKind.Utc).AddHours(8));

    static T ToNumber<T>(object? value, T fallback)
    {
        try { return value is null ? default! : (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture); }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
        {
            SafeSet.LogTypeError(typeof(T), value);
            return fallback;
        }
    }
}
