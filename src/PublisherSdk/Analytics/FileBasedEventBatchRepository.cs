using System.Collections.Concurrent;
using Aldervane.Analytics.RemoteConfig;

namespace Aldervane.Analytics.Repositories.Batch;

/// The batches that the collector doesn't have yet, a file each. On a full disk they stay in memory.
public sealed class FileBasedEventBatchRepository(IIdGenerator idGenerator, AnalyticsRemoteConfig config)
{
    const string Extension = ".batch";

    readonly string folder = MountPointService.GetMountPointForLocalPersistentStorage("corrowin-analytics");
    readonly ConcurrentDictionary<string, byte[]> unwritten = [];

    public IEnumerable<string> PersistedBatches => Directory.EnumerateFiles(folder, $"*{Extension}").Select(static file => Path.GetFileNameWithoutExtension(file)).Concat(unwritten.Keys);

    /// None is given up for a newer one.
    public void Persist(byte[] batchPayload)
    {
        if (PersistedBatches.Count() >= config.MaxStoredBatches)
        {
            XKWLogger.LogWarning("Can't store more batches as we reached the maximum capacity.");
            return;
        }
        string id = idGenerator.GetUniqueId();
        try { WholeFile.Write(PathOf(id), batchPayload); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            XKWLogger.LogWarning($"Unable to persist event batch because the disk is full or no longer writable: {exception.Message}");
            unwritten[id] = batchPayload;
        }
    }

    /// Null when it can't be read.
    public byte[]? Get(string id)
    {
        if (unwritten.TryGetValue(id, out byte[]? batch)) return batch;
        try { return File.ReadAllBytes(PathOf(id)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            XKWLogger.LogWarning($"Failed to load raw saved batch id [{id}]: {exception.Message}");
            return null;
        }
    }

    public void Delete(string id)
    {
        if (unwritten.TryRemove(id, out _)) return;
        try { File.Delete(PathOf(id)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { XKWLogger.LogWarning($"Could not delete batch with id: {id} {exception.Message}"); }
    }

    string PathOf(string id) => Path.Combine(folder, id + Extension);
}
