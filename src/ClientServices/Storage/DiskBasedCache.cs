namespace Kinloft.Client.Services;

/// Persistent cache. Each record is kept in memory and, unless file persistence is disabled, in an obfuscated file.
public static class DiskBasedCache
{
    const string CacheDirectory = "DiskBasedCacheDirectory";

    static readonly CacheHitDomainEvent hit = new();
    static readonly CacheMissDomainEvent miss = new();

    /// Suffix of file names, between the record's key and the extension.
    public static string CacheVersionSuffix { get; set; } = "";

    static string FolderPath => Path.Combine(IOUtility.PersistentDataPath, CacheDirectory);

    public static T? Get<T>(CacheKey key) where T : class =>
        Found(key, LocalCache.Get<T>(key) ?? (KinloftServices.IsFilePersistenceEnabled ? LocalStorage.GetObject<T>(FilePath(key)) : null));

    public static void GetAsync<T>(CacheKey key, Action<T?> callback) where T : class
    {
        ArgumentNullException.ThrowIfNull(key);
        ArgumentNullException.ThrowIfNull(callback);
        if (LocalCache.Get<T>(key) is { } cached || !KinloftServices.IsFilePersistenceEnabled) callback(Get<T>(key));
        else
            // Race condition: a record that was set while the file was being read is newer.
            LocalStorage.GetObjectAsync<T>(FilePath(key), stored => callback(Found(key, LocalCache.Get<T>(key) ?? stored)));
    }

    public static T GetOrCreate<T>(CacheKey key, Func<T> creator, bool serializeInMainThread = false) where T : class
    {
        ArgumentNullException.ThrowIfNull(key);
        ArgumentNullException.ThrowIfNull(creator);
        return FoundOrCreated(key, Get<T>(key), creator, serializeInMainThread);
    }

    public static void GetOrCreateAsync<T>(CacheKey key, Func<T> creator, Action<T> callback, bool serializeInMainThread = false) where T : class
    {
        ArgumentNullException.ThrowIfNull(key);
        ArgumentNullException.ThrowIfNull(creator);
        ArgumentNullException.ThrowIfNull(callback);
        GetAsync<T>(key, found => callback(FoundOrCreated(key, found, creator, serializeInMainThread)));
    }

    public static void Set(CacheKey key, object? obj, bool serializeInMainThread = false)
    {
        if (obj is null)
        {
            Remove(key);
            return;
        }

        LocalCache.Set(key, obj);
        if (KinloftServices.IsFilePersistenceEnabled) LocalStorage.SaveObjectAsync(FilePath(key), obj, null, serializeInMainThread);
    }

    public static void Remove(CacheKey key)
    {
        LocalCache.Remove(key);
        if (KinloftServices.IsFilePersistenceEnabled) LocalStorage.DeleteObject(FilePath(key));
    }

    public static bool Exists(CacheKey key) =>
        LocalCache.Exists(key) || KinloftServices.IsFilePersistenceEnabled && LocalStorage.FilesIn(FolderPath).Contains(FilePath(key));

    /// Path of the record's file. Empty while file persistence is disabled.
    public static string FilePath(CacheKey key)
    {
        ArgumentNullException.ThrowIfNull(key);
        return KinloftServices.IsFilePersistenceEnabled ? Path.Combine(FolderPath, $"{key}{CacheVersionSuffix}.dat") : "";
    }

    /// Deletes every entry whose path holds none of the texts.
    public static void Flush(params IReadOnlyCollection<string> filesToKeep)
    {
        ShutDown();
        if (!KinloftServices.IsFilePersistenceEnabled) return;
        foreach (string path in LocalStorage.FilesIn(FolderPath).Where(path => !filesToKeep.Any(path.Contains))) LocalStorage.DeleteObject(path);
    }

    public static void ShutDown() => LocalCache.Flush();

    /// Frees memory. Records are read from their files again when they are needed.
    public static void OnDidReceiveMemoryWarning() => LocalCache.Flush();

    static T? Found<T>(CacheKey key, T? value) where T : class
    {
        if (value is not null && !LocalCache.Exists(key)) LocalCache.Set(key, value);
        Report(value is not null);
        return value;
    }

    /// Returns the record that was found, or creates it. The lookup has already reported a hit or miss, so that each call reports two.
    static T FoundOrCreated<T>(CacheKey key, T? found, Func<T> creator, bool serializeInMainThread) where T : class
    {
        var value = found ?? creator();
        if (found is null) Set(key, value, serializeInMainThread);
        Report(found is not null);
        return value;
    }

    static void Report(bool isHit)
    {
        if (isHit) DomainEvents.Raise(hit);
        else DomainEvents.Raise(miss);
    }
}
