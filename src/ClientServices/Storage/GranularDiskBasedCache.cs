namespace Kinloft.Client.Services;

/// Cache for many small values, which can be removed from memory and read back one by one. They share one file, which is only valid for this run.
public class GranularDiskBasedCache<T>(string fileName, ILocalStorage localStorage, ISerializer serializer, ILogger logger) where T : class
{
    const string CacheDirectory = "GranularDiskBasedCacheDirectory";

    readonly Dictionary<string, T> memoryData = [];
    readonly HashSet<string> keysInformedMissing = [];

    /// Position in the file of each value that is up to date there.
    Dictionary<string, MemorySection> diskMapping = [];
    bool flushingToDisk;
    bool flushingContentIsObsolete;

    public bool IsDiskBasedCacheEnabled { get; private set; }

    public IReadOnlyCollection<string> AllKeys => [.. memoryData.Keys.Union(diskMapping.Keys)];

    public bool ContainsKey(string key) => memoryData.ContainsKey(key) || diskMapping.ContainsKey(key);

    public string GetFinalPath() => Path.Combine(IOUtility.TemporaryCachePath, CacheDirectory, fileName);

    public void SetDiskBasedCacheEnabled(bool enabled)
    {
        if (enabled == IsDiskBasedCacheEnabled) return;

        if (!enabled) LoadAllIntoMemory();
        IsDiskBasedCacheEnabled = enabled;
        diskMapping = [];
        if (memoryData.Count > 0) FlushContent();
    }

    public void SetCacheValue(string key, T value)
    {
        if (flushingToDisk && !flushingContentIsObsolete)
        {
            logger.Error("Modifying data while it is being saved to disk");
            flushingContentIsObsolete = true;
        }
        memoryData[key] = value;
        diskMapping.Remove(key);
    }

    public CacheResult<T> TryGetValue(string key)
    {
        if (memoryData.TryGetValue(key, out var value)) return new(value, null);
        if (diskMapping.TryGetValue(key, out var section)) return ReadFromDisk(key, section);

        if (IsDiskBasedCacheEnabled && keysInformedMissing.Add(key)) logger.Warn("Key not found neither on memory or disk " + key);
        return default;
    }

    /// Removes values from memory that can be read back from the file.
    public void OnDidReceiveMemoryWarning()
    {
        if (flushingToDisk) return;
        foreach (string key in diskMapping.Keys) memoryData.Remove(key);
    }

    public void ClearCache()
    {
        keysInformedMissing.Clear();
        memoryData.Clear();
        diskMapping = [];
        flushingContentIsObsolete = flushingToDisk;
    }

    /// Writes all values to the file.
    public void FlushContent()
    {
        if (!IsDiskBasedCacheEnabled) return;
        if (flushingToDisk)
        {
            logger.Warn("Can't flush content, already flushing");
            return;
        }

        try
        {
            LoadAllIntoMemory();
            var (bytes, sections) = SerializeAll();
            flushingToDisk = true;
            localStorage.SaveDataAsync(GetFinalPath(), bytes, written => OnFlushed(written, sections));
        }
        catch (Exception exception)
        {
            KeepInMemoryOnly();
            logger.Error("Issue while writing GranularDiskBasedCache {0}", exception);
        }
    }

    void OnFlushed(bool written, Dictionary<string, MemorySection> sections)
    {
        if (!written)
        {
            KeepInMemoryOnly();
            return;
        }

        bool isObsolete = flushingContentIsObsolete;
        flushingToDisk = flushingContentIsObsolete = false;
        diskMapping = isObsolete || !IsDiskBasedCacheEnabled ? [] : sections;
        if (isObsolete) FlushContent();
    }

    void KeepInMemoryOnly()
    {
        flushingToDisk = flushingContentIsObsolete = IsDiskBasedCacheEnabled = false;
        diskMapping = [];
    }

    (byte[] Bytes, Dictionary<string, MemorySection> Sections) SerializeAll()
    {
        var buffer = new MemoryStream();
        var sections = new Dictionary<string, MemorySection>();
        foreach (var (key, value) in memoryData)
        {
            int offset = (int)buffer.Length;
            serializer.Serialize(buffer, value);
            sections[key] = new(offset, (int)buffer.Length - offset);
        }
        return (buffer.ToArray(), sections);
    }

    void LoadAllIntoMemory()
    {
        foreach (string key in diskMapping.Keys.ToArray()) TryGetValue(key);
    }

    CacheResult<T> ReadFromDisk(string key, MemorySection section)
    {
        try
        {
            var value = serializer.Deserialize<T>(localStorage.GetDataOffset(GetFinalPath(), section.Offset, section.Length))!;
            memoryData[key] = value;
            return new(value, null);
        }
        catch (Exception exception)
        {
            string error = $"Issue while reading GranularDiskBasedCache {key} {exception}";
            logger.Error(error);
            return new(null, error);
        }
    }

    readonly record struct MemorySection(int Offset, int Length);
}

/// Result of a lookup: the value, or the error if it couldn't be read.
public readonly record struct CacheResult<T>(T? Result, string? Error) where T : class;
