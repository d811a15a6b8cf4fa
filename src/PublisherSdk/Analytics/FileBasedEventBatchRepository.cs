using System.Globalization;
using Aldervane.Analytics.RemoteConfig;

namespace Aldervane.Analytics.Repositories.Batch;

/// Stores unsent event batches, one file each, oldest first. Calls may block while the disk is busy.
public sealed class FileBasedEventBatchRepository
{
    internal const string Identifier = "corrowin-analytics";
    const string Extension = ".batch";

    readonly MountPoint? storage = MountPointService.TryGetMountPointForLocalPersistentStorage(Identifier);
    readonly AnalyticsRemoteConfig config;

    /// Batches by id. The value is null once the batch is on disk; until then, for example while the disk is full, it stays in memory.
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

    /// Deliberately without a lock: the watchdog reads it while another thread may be waiting for the disk.
    public int Count => batches.Count;

    /// Whether there is room for batches that aren't full.
    public bool HasRoomToSpare
    {
        get { lock (batches) return 10 * batches.Count <= config.MaxStoredBatches; }
    }

    /// Returns the id of the next newer batch; null if there is none.
    public string? GetNextBatchId(string id)
    {
        lock (batches) return batches.Keys.FirstOrDefault(other => string.CompareOrdinal(other, id) > 0);
    }

    /// Stores a batch. Returns false if there are too many, since older ones are never dropped for it. Also writes batches for which the disk had no room
    /// before.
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
        while (GetNextBatchId("") is { } id) Delete(id);
    }
}
