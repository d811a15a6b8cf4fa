using System.Collections;
using Stage;
using FileUtility = Kinloft.Common.Infrastructure.FileUtility;

namespace Kinloft.Client.Services;

/// Stores downloaded packages, each in its own folder. Atomic: a package is unpacked elsewhere and then moved into place, and moved away before it is deleted,
/// so that its folder is never incomplete.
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
        // Leftovers: packages that an earlier run was unpacking or deleting when it ended.
        foreach (string leftover in FoldersIn(WorkPath)) Discard(leftover);
    }

    public ulong MaxStorageSize { get; }

    string WorkPath => $"{basePath}.new";

    // ---- paths ----

    /// Folder of the package; null if its name can't be used for a folder.
    public string? GetCachedContentDataDirectory(string? item) =>
        IOUtility.EncodeFileName(item ?? "") is var name and not ("" or "." or "..") ? Path.Combine(basePath, name) : null;

    /// Full path of a file in the package; null if the path leads out of it.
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

    /// Downloads the package unless it is on the device. Calls for a package that is already being downloaded wait for it.
    public void DeployItem(ContentItem item, Action<bool> onComplete, string? fileName = null, bool loadSynchronously = false)
    {
        var handling = item.IsZipped ? FileHandlerStrategy.AsZip : FileHandlerStrategy.AsRaw;
        Deploy(new(item.Item ?? "", item.Url, item.ContentHash ?? "", handling, fileName), onComplete, loadSynchronously, item);
    }

    /// Downloads a package that isn't in the manifest. The expected hash comes with the response.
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
            isSound = IsIntact(package, package.Hash ?? answer.Hash, hashing, retries);
        }
        if (isSound)
        {
            var unpacking = Start(() => package.Unpack(download, content), atOnce);
            yield return Wait.Until(() => unpacking.IsCompleted);
            Install(package, unpacking, content, folder);
        }
        Discard(work);
    }

    static bool IsIntact(DlcPackage package, string? expected, Task<string> hashing, int retries)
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

    /// Race condition: the package is registered as soon as it is in place, or a cleanup would delete it as unregistered.
    void Install(DlcPackage package, Task<ulong> unpacking, string content, string folder)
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

    /// Deletes the package. Returns false if its files can't be moved away.
    public bool PurgeItem(string item)
    {
        if (GetCachedContentDataDirectory(item) is { } folder && Directory.Exists(folder))
            try
            {
                // Full disk: there may be no room for a new folder, so the one in which packages are unpacked is used.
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

    /// Deletes outdated packages, the least recently used ones above the size limit, and unregistered ones. Outdated packages that are still being read are
    /// deleted later, and onFinished is called after the last of them.
    public void DeleteObsoleteItemsFromDisk(IReadOnlyCollection<string> outdatedItems, Action? onFinished = null)
    {
        pendingToPurgeItems.UnionWith(outdatedItems);
        logger.Info("Number of outdated DLC items to delete: {0}", pendingToPurgeItems.Count);
        PurgeUnlockedItems();
        logger.Info("Number of LRU DLC items to delete: {0}", PurgeOldest());
        logger.Info("Number of unregistered DLC items to delete: {0}", UnregisteredItems().RemoveAll(TryPurge));
        runner.Run(Finish());

        IEnumerator Finish()
        {
            while (outdatedItems.Any(IsItemPendingToPurge))
            {
                yield return Wait.Seconds(SecondsBetweenDeletions);
                PurgeUnlockedItems();
            }
            onFinished?.Invoke();
        }
    }

    void PurgeUnlockedItems() => pendingToPurgeItems.RemoveWhere(TryPurge);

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

    // ---- work folders ----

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
