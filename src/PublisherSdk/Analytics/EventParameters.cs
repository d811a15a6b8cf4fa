namespace Aldervane.Analytics.Models;

/// Merges event parameters and converts them to types that can be serialised.
static class EventParameters
{
    /// Keys are converted to lower case. Of duplicate keys, the first counts.
    public static Dictionary<string, object?> Gather(params ReadOnlySpan<IEnumerable<KeyValuePair<string, object?>>?> sources)
    {
        var gathered = new Dictionary<string, object?>();
        foreach (var source in sources)
            foreach (var (key, value) in source ?? []) gathered.TryAdd(key.ToLowerInvariant(), Standardize(key, value));
        return gathered;
    }

    static object? Standardize(string key, object? value) => value switch
    {
        null or bool or char or string or byte[] or float or double => value,
        sbyte or byte or short or ushort or int or uint or long or ulong => value,
        Enum => value.ToString(),
        DateTime time => new DateTimeOffset(time.ToUniversalTime()).ToUnixTimeMilliseconds(),
        _ => throw new ArgumentException($"Parameter type not supported {value.GetType().FullName} in key {key}"),
    };
}
