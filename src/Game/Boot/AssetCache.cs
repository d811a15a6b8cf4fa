namespace Hollyrest;

/// Memory cache of loaded assets, the oldest first. Above its budget, it evicts assets that have no references.
public sealed class AssetCache(long memoryInMegabytes)
{
    /// Address parts of the items' thumbnails, of which there are hundreds.
    static readonly string[] thumbnails = ["/things/", "item_thumbs"];

    readonly OrderedDictionary<string, Package> packages = [];
    readonly bool isMemoryScarce = memoryInMegabytes / 1024 < 3;

    long Budget => (isMemoryScarce ? 15 : 30) << 20;

    public long MemorySize => packages.Values.Sum(static package => package.Size);
    public int Count => packages.Count;

    /// A failed package is removed together with its file, so that the next request starts afresh.
    public Package? Get(string address)
    {
        if (GameDebugHelper.NoCache)
        {
            Log.LogChannel("Cache Disabled for Package " + address, Log.Channel.Assets);
            return null;
        }
        if (!packages.TryGetValue(address, out var package)) return null;
        if (!package.IsError) return package;
        package.DeleteDiskCache();
        Remove(package);
        return null;
    }

    public void Add(Package package)
    {
        if (GameDebugHelper.NoCache)
        {
            package.SetToNoCache();
            return;
        }
        if (isMemoryScarce && thumbnails.Any(package.Address.Contains))
        {
            // Without the memory cache, the package is destroyed with its last reference.
            package.Cache = Package.CacheSetting.Disk;
            return;
        }
        packages[package.Address] = package;
        if (MemorySize > Budget) CleanAndPack(3);
    }

    void Remove(Package package)
    {
        packages.Remove(package.Address);
        Package.Destroy(package);
    }

    public void TryRemove(string address)
    {
        if (packages.TryGetValue(address, out var package) && package.ReferenceCount < 1) Remove(package);
    }

    /// Goes through the cache in so many steps, and stops behind the first that gets it under its budget.
    public void CleanAndPack(int segmentCount)
    {
        foreach (var segment in packages.Values.ToList().Chunk(Math.Max(1, (Count + segmentCount - 1) / segmentCount)))
        {
            foreach (var unused in segment.Where(static package => package.IsDone && (package.ReferenceCount < 1 || package.IsError))) Remove(unused);
            if (MemorySize < Budget) return;
        }
        if (MemorySize > Budget) Log.LogChannel("Warning! Could not free pooled memory", Log.Channel.Assets);
    }

    public void Clear()
    {
        foreach (var package in packages.Values.ToList()) Remove(package);
    }

    public Dictionary<string, object?> GetCacheStats() => new()
    {
        ["asset_pool"] = Budget,
        ["cached_assets_count"] = Count,
        ["cached_assets"] = packages.Keys.ToList(),
        ["memory_size"] = MemorySize,
    };

    public void PrintMemoryReport() => Log.LogChannel($"""
        System Memory {memoryInMegabytes / 1024.0:0.0}
        CurrentCache:
        AssetPool: {Budget}
        Cached Asset Count: {Count}
        Current Memory Size: {MemorySize}
        {string.Join('\n', packages.Keys)}
        """);

    public void PrintCache() => Log.LogChannel($"{Count} assets, {MemorySize / 1048576.0:0.00} MB\n{string.Join('\n', packages.Keys)}");
}
