using System.Collections;
using Stage;
using FileUtility = Kinloft.Common.Infrastructure.FileUtility;

namespace Kinloft.Client.Services;

/// The packages on this device, a folder each. A folder is there as a whole or not at all:
/// packages are unpacked beside it and moved in, and moved out to be deleted.
public sealed class DlcStorage
{
    const int MaxDownloadRetries = 3;
    const double SecondsBetweenDeletions = 2;

    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    readonly string basePath = Path.Combine(IOUtility.PersistentDataPath, "DownloadableContent");
    readonly Component runner;
    readonly IFileLocker fileLocker;
    readonly DlcStorageRegistry registry;
    readonly bool extractDlcOnMainThread;
    readonly HashSet<string> extractionInProgress = [], pendingToPurgeItems = [];

    /// <param name="maxStorageSize">In bytes; 0 means no limit.</param>
    public DlcStorage(Component runner, IFileLocker fileLocker, ulong maxStorageSize, bool extractDlcOnMainThread, bool useAsyncRegistry = false)
    {
        (this.runner, this.fileLocker, this.extractDlcOnMainThread) = (runner, fileLocker, extractDlcOnMainThread);
        MaxStorageSize = maxStorageSize;
        registry = useAsyncRegistry ? new DlcStorageRegistryAsync() : new DlcStorageRegistry(runner);
        // What an earlier run was unpacking or deleting when it ended.
        foreach (string leftover in FoldersIn(WorkPath)) Discard(leftover);
    }

    public ulong MaxStorageSize { get; }

    string WorkPath => $"{basePath}.new";

    // ---- where things are ----

    /// Null for a name that can't have a folder of its own.
    public string? GetCachedContentDataDirectory(string? item) =>
        IOUtility.EncodeFileName(item ?? "") is var name and not ("" or "." or "..") ? Path.Combine(basePath, name) : null;

    /// Null when the path leads out of the package.
    public string? GetCachedContentDataFilename(string item, string contentPath) =>
        GetCachedContentDataDirectory(item) is { } folder ? FileIn(folder, contentPath) : null;

    internal static string? FileIn(string folder, string path)
    {
        try { return Folders.Inside(folder, path); }
        catch (IOException exception) { logger.Warn(exception); return null; }
    }

    public bool HasItemInDisk(string item, string contentPath) => File.Exists(GetCachedContentDataFilename(item, contentPath));

    public bool HasFiles(string item) =>
        GetCachedContentDataDirectory(item) is { } folder && Directory.Exists(folder)
            && Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any();

    // ---- fetching ----

    /// Fetches the package unless it is there. Who asks for one that is on its way waits for it.
    public void DeployItem(ContentItem item, Action<bool> onComplete, string? fileName = null, bool loadSynchronously = false)
    {
        var handling = item.IsZipped ? FileHandlerStrategy.AsZip : FileHandlerStrategy.AsRaw;
        Deploy(new(item.Item ?? "", item.Url, item.ContentHash ?? "", handling, fileName), onComplete, loadSynchronously, item);
    }

    /// For what is in no listing: the server's answer says what the bytes have to be.
    public Task<bool> DeployItemAsync(string itemName, string url, string? fileName, FileHandlerStrategy strategy, bool loadSynchronously = false)
    {
        var deployed = new TaskCompletionSource<bool>();
        Deploy(new(itemName, url, null, strategy, fileName), deployed.SetResult, loadSynchronously, itemName);
        return deployed.Task;
    }

    void Deploy(DlcPackage package, Action<bool> onComplete, bool atOnce, object itemBeingDownloaded)
    {
        runner.Run(Run());

        IEnumerator Run()
        {
            while (extractionInProgress.Contains(package.Name)) yield return null;
            if (GetCachedContentDataDirectory(package.Name) is not { } folder || package.Url is null && !Directory.Exists(folder))
            {
                onComplete(false);
                yield break;
            }
            if (!Directory.Exists(folder))
            {
                extractionInProgress.Add(package.Name);
                yield return Fetch(package, folder, atOnce || extractDlcOnMainThread, itemBeingDownloaded);
                extractionInProgress.Remove(package.Name);
            }
            bool isThere = Directory.Exists(folder);
            if (isThere) registry.RegisterAccessToPath(package.Name, folder, registry.Entries.ContainsKey(package.Name) ? 0 : DlcPackage.SizeOf(folder));
            onComplete(isThere);
        }
    }

    IEnumerator Fetch(DlcPackage package, string folder, bool atOnce, object itemBeingDownloaded)
    {
        string work = NewWorkFolder(), download = Path.Combine(work, "package"), content = Path.Combine(work, "content");
        bool isSound = false;
        for (int retries = 0; !isSound && retries <= MaxDownloadRetries; retries++)
        {
            (string? Hash, Error? Error) answer = default;
            yield return NetworkService.DownloadRawContentToFileWithHash(
                package.Url!.Replace(">", "%3E"), download, (_, hash, error) => answer = (hash, error), itemBeingDownloaded);
            if (answer.Error is not null || !File.Exists(download))
            {
                logger.Warn($"Failed to download content data from {package.Url}");
                break;
            }

            var hashing = Start(() => DlcPackage.GetFileHash(download), atOnce);
            yield return Wait.Until(() => hashing.IsCompleted);
            isSound = IsSound(package, package.Hash ?? answer.Hash, hashing, retries);
        }
        if (isSound)
        {
            var unpacking = Start(() => package.Unpack(download, content), atOnce);
            yield return Wait.Until(() => unpacking.IsCompleted);
            MoveIn(package, unpacking, content, folder);
        }
        Discard(work);
    }

    static bool IsSound(DlcPackage package, string? expected, Task<string> hashing, int retries)
    {
        if (hashing.Exception is { } failure)
        {
            logger.Error($"Failed to read what was downloaded of '{package.Name}'", failure.GetBaseException());
            return false;
        }
        if (string.IsNullOrEmpty(expected))
            logger.Warn($"Server didn't provide Hash info for DLC item '{package.Name}'. The DLC will be downloaded but is prone to corruption. "
                + "Please, upgrade server to latest version");
        else if (hashing.Result != expected)
        {
            logger.Warn(retries < MaxDownloadRetries
                ? $"Wrong DLC hash for item '{package.Name}'. Expected '{expected}'. Calculated '{hashing.Result}'. Retrying download {retries + 1}"
                : $"Got wrong DLC hash for item '{package.Name}' after {retries + 1} retries. Skipping download");
            return false;
        }
        return true;
    }

    /// Known from the moment on in which it is there: no deletion takes it for something forgotten.
    void MoveIn(DlcPackage package, Task<ulong> unpacking, string content, string folder)
    {
        try
        {
            ulong size = unpacking.GetAwaiter().GetResult();
            Directory.CreateDirectory(basePath);
            Directory.Move(content, folder);
            registry.RegisterAccessToPath(package.Name, folder, size);
        }
        catch (Exception exception)
        {
            logger.Error($"Failed to extract downloadable contents to directory [{folder}]", exception);
        }
    }

    // ---- deleting ----

    public bool IsItemPendingToPurge(string item) => pendingToPurgeItems.Contains(item);

    /// False when the files can't be moved out of the way.
    public bool PurgeItem(string item)
    {
        if (GetCachedContentDataDirectory(item) is { } folder && Directory.Exists(folder))
            try
            {
                // Where the packages came from: a full disk has no room for another folder.
                Directory.CreateDirectory(WorkPath);
                string work = NewWorkFolder();
                Directory.Move(folder, work);
                Discard(work);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                logger.Warn($"Failed to delete {folder}", exception);
                return false;
            }
        registry.DeleteEntry(item);
        return true;
    }

    /// Deletes what is out of date, what has to make room, and what nobody knows. What is out of date and still read goes as soon as it isn't any more;
    /// only then the deletion is finished.
    public void DeleteObsoleteItemsFromDisk(IReadOnlyCollection<string> outdatedItems, Action? onFinished = null)
    {
        pendingToPurgeItems.UnionWith(outdatedItems);
        logger.Info("Number of outdated DLC items to delete: {0}", pendingToPurgeItems.Count);
        PurgeWhatIsFree();
        logger.Info("Number of LRU DLC items to delete: {0}", PurgeOldest());
        logger.Info("Number of unregistered DLC items to delete: {0}", UnregisteredItems().RemoveAll(TryPurge));
        runner.Run(Finish());

        IEnumerator Finish()
        {
            while (outdatedItems.Any(IsItemPendingToPurge))
            {
                yield return Wait.Seconds(SecondsBetweenDeletions);
                PurgeWhatIsFree();
            }
            onFinished?.Invoke();
        }
    }

    void PurgeWhatIsFree() => pendingToPurgeItems.RemoveWhere(TryPurge);

    int PurgeOldest()
    {
        if (MaxStorageSize == 0) return 0;
        int count = 0;
        ulong total = registry.Entries.Values.Aggregate(0UL, (sum, entry) => sum + entry.Size);
        foreach (var (item, entry) in registry.Entries.OrderBy(entry => entry.Value.LastAccessed).ToList())
            if (total > MaxStorageSize && TryPurge(item))
            {
                total -= entry.Size;
                count++;
            }
        return count;
    }

    List<string> UnregisteredItems() =>
        [.. FoldersIn(basePath).Select(folder => Uri.UnescapeDataString(Path.GetFileName(folder))).Where(item => !registry.Entries.ContainsKey(item))];

    bool TryPurge(string item) => !fileLocker.IsItemLocked(item) && !extractionInProgress.Contains(item) && PurgeItem(item);

    // ---- beside the packages ----

    string NewWorkFolder() => Path.Combine(WorkPath, Path.GetRandomFileName());

    static string[] FoldersIn(string path) => Directory.Exists(path) ? Directory.GetDirectories(path) : [];

    static void Discard(string folder) => Task.Run(() => FileUtility.DeleteDirectory(folder, logger));

    static Task<T> Start<T>(Func<T> work, bool atOnce)
    {
        var task = new Task<T>(work);
        if (atOnce) task.RunSynchronously();
        else task.Start(TaskScheduler.Default);
        return task;
    }
}
