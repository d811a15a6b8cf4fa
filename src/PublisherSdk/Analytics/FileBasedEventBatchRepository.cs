using System.Globalization;
using Aldervane.Analytics.RemoteConfig;

namespace Aldervane.Analytics.Repositories.Batch;

/// The batches that the collector doesn't have yet, a file each, the oldest first. Whoever asks it may have to wait for the disk.
public sealed class FileBasedEventBatchRepository
{
    internal const string Identifier = "corrowin-analytics";
    const string Extension = ".batch";

    readonly MountPoint? storage = MountPointService.TryGetMountPointForLocalPersistentStorage(Identifier);
    readonly AnalyticsRemoteConfig config;

    /// By id. What the disk has no room for stays in memory.
    readonly SortedDictionary<string, byte[]?> batches = new(StringComparer.Ordinal);
    int lastNumber;

    public FileBasedEventBatchRepository(AnalyticsRemoteConfig config)
    {
        this.config = config;
        foreach (string file in storage?.GetFiles(searchPattern: $"*{Extension}") ?? [])
        {
            string id = Path.GetFileNameWithoutExtension(file);
            batches[id] = null;
            if (int.TryParse(id, CultureInfo.InvariantCulture, out int number)) lastNumber = Math.Max(lastNumber, number);
        }
    }

    /// Nobody waits for this one: it is asked when the disk doesn't answer.
    public int Count => batches.Count;

    /// Whether there is room for batches that aren't full.
    public bool HasRoomToSpare
    {
        get { lock (batches) return 10 * batches.Count <= config.MaxStoredBatches; }
    }

    /// The oldest of those that are newer than this one.
    public string? BatchAfter(string id)
    {
        lock (batches) return batches.Keys.FirstOrDefault(other => string.CompareOrdinal(other, id) > 0);
    }

    /// False when there are too many: none is given up for a newer one. What the disk had no room for is written as soon as there is some.
    public bool Persist(byte[] batchPayload)
    {
        lock (batches)
        {
            if (batches.Count >= config.MaxStoredBatches)
            {
                XKWLogger.LogWarning("Can't store more batches as we reached the maximum capacity.");
                return false;
            }
            batches[$"{++lastNumber:D10}"] = batchPayload;
            if (storage is null) return true;
            try
            {
                foreach (var (id, unwritten) in batches.Where(static batch => batch.Value is not null).ToList())
                {
                    storage.WriteAllBytes(id + Extension, unwritten);
                    batches[id] = null;
                }
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                XKWLogger.LogWarning($"Unable to persist event batch because the disk is full or no longer writable: {exception.Message}");
            }
            return true;
        }
    }

    /// Null when it can't be read.
    public byte[]? Get(string id)
    {
        lock (batches)
            try { return batches.GetValueOrDefault(id) ?? storage?.ReadAllBytes(id + Extension); }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                XKWLogger.LogWarning($"Failed to load raw saved batch id [{id}]: {exception.Message}");
                return null;
            }
    }

    public void Delete(string id)
    {
        lock (batches)
        {
            batches.Remove(id);
            try { storage?.DeleteFile(id + Extension); }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                XKWLogger.LogWarning($"Could not delete batch with id: {id} {exception.Message}");
            }
        }
    }

    public void Clear()
    {
        while (BatchAfter("") is { } id) Delete(id);
    }
}
