using Stage;

namespace Kinloft.Client.Services;

/// Thread-safe cache in memory, whose entries may expire.
public static class LocalCache
{
    static readonly Lock gate = new();
    static readonly Dictionary<CacheKey, CacheResult> cache = [];

    public static object? Get(CacheKey key)
    {
        ArgumentNullException.ThrowIfNull(key);
        lock (gate)
        {
            if (!cache.TryGetValue(key, out var found)) return null;
            if (found.ValidUntil is null || Loop.UtcNow <= found.ValidUntil) return found.Object;
            cache.Remove(key);
            return null;
        }
    }

    public static T? Get<T>(CacheKey key) where T : class => (T?)Get(key);

    public static T GetOrCreate<T>(CacheKey key, Func<T> creator, TimeSpan? validFor = null) where T : class
    {
        ArgumentNullException.ThrowIfNull(key);
        ArgumentNullException.ThrowIfNull(creator);
        if (Get<T>(key) is { } found) return found;

        var created = creator();
        Set(key, created, validFor);
        return created;
    }

    public static void Set(CacheKey key, object? obj, TimeSpan? validFor = null)
    {
        ArgumentNullException.ThrowIfNull(key);
        lock (gate)
        {
            if (obj is null) cache.Remove(key);
            else cache[key] = new(obj, Loop.UtcNow + validFor);
        }
    }

    public static void Remove(CacheKey key) => Set(key, null);

    /// Also true for an entry that has expired but wasn't looked up since.
    public static bool Exists(CacheKey key)
    {
        ArgumentNullException.ThrowIfNull(key);
        lock (gate) return cache.ContainsKey(key);
    }

    public static void Flush()
    {
        lock (gate) cache.Clear();
    }

    readonly record struct CacheResult(object Object, DateTime? ValidUntil);
}
