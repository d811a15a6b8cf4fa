using Stage;

namespace Kinloft.Client.Services;

// Access to packages and their files. Some packages are shipped with the game: frozen ones are never downloaded, fallbacks are used if the download fails.
// Callbacks are called exactly once.
public sealed partial class DownloadableContentService
{
    readonly List<string> frozenItems;

    /// Packages that lack an optional file. Each is downloaded again once, with the next manifest.
    readonly HashSet<string> incompleteItems = [];
    readonly List<string> itemsToReplace = [];

    /// Whether the files in packages are obfuscated.
    public bool IsContentObfuscated { get; set; } = true;

    public event Action<string>? OnCachedItemDeleted;

    // ---- packages ----

    /// Downloads the package if necessary. The callback gets true if the package is on the device.
    public void DeployItem(ContentItem? manifestItem, Action<bool> callback, string? fileName = null, bool loadSynchronously = false)
    {
        if (manifestItem?.Item is not { Length: > 0 } name) callback(false);
        else if (frozenItems.Contains(name)) callback(true);
        else
        {
            logger.Trace($"Deploying DLC item {name}...");
            storage.DeployItem(manifestItem, callback, fileName, loadSynchronously);
        }
    }

    public bool HasDeployedItem(ContentItem? item) => item?.Item is { Length: > 0 } name && (frozenItems.Contains(name) || storage.HasFiles(name));

    public void PurgeItem(string contentItemName)
    {
        storage.PurgeItem(contentItemName);
        OnCachedItemDeleted?.Invoke(contentItemName);
    }

    public void MakeItemObsolete(string item) => storage.PurgeItem(item);

    public bool IsItemPendingToPurge(string item) => storage.IsItemPendingToPurge(item);

    // ---- files ----

    public bool HasContentFilename(ContentItem manifestItem, string contentPath) => storage.HasItemInDisk(manifestItem.Item ?? "", contentPath);

    /// Passes the full path of a file to the callback, or null. A package that lacks a required file is deleted, and downloaded again the next time.
    public void GetContentFilename(
        ContentItem? manifestItem, string contentPath, Action<string?> callback,
        bool loadSynchronously = false, bool isFileRequired = true, string? fileName = null) =>
        FindContent(manifestItem, contentPath, callback, loadSynchronously, isFileRequired, fileName, renewsPackage: true);

    void FindContent(
        ContentItem? manifestItem, string contentPath, Action<string?> callback, bool loadSynchronously, bool isRequired, string? fileName, bool renewsPackage)
    {
        string name = manifestItem?.Item ?? "";
        DeployItem(manifestItem, isDeployed =>
        {
            bool isShipped = frozenItems.Contains(name) || !isDeployed && configuration.OfflineFallbackDLCItems.Contains(name);
            string? path = isShipped ? DlcStorage.FileIn(Folders.Resources, Path.Combine(name, contentPath))
                : isDeployed ? FindFile(name, contentPath, isRequired, renewsPackage)
                : null;
            logger.Trace($"DLC item {name} {(isShipped ? "is shipped with the game" : isDeployed ? "is deployed" : "can't be deployed")}: {path}");
            callback(path);
        }, fileName, loadSynchronously);
    }

    /// Passes the content of a file to the callback, or null. A missing optional file doesn't cause a new download.
    public void GetContentData(
        ContentItem? manifestItem, string contentPath, Action<byte[]?> callback,
        bool loadSynchronously = false, bool isRequired = true, string? fileName = null) =>
        FindContent(manifestItem, contentPath, path => Read(path, loadSynchronously, callback), loadSynchronously, isRequired, fileName, renewsPackage: false);

    string? FindFile(string item, string contentPath, bool isRequired, bool renewsPackage)
    {
        string inHighResolution = contentPath.Replace(".png", "@2x.png").Replace(".jpg", "@2x.jpg");
        if (Array.Find([contentPath, inHighResolution], path => storage.HasItemInDisk(item, path)) is { } found)
            return storage.GetCachedContentDataFilename(item, found);

        if (isRequired)
        {
            logger.Warn($"Failed to find expected content at {contentPath} within item {item}");
            storage.DeleteObsoleteItemsFromDisk([item]);
        }
        else if (renewsPackage && incompleteItems.Add(item)) itemsToReplace.Add(item);
        return null;
    }

    /// Race condition: the file is opened before the background work starts, so that it can be read even if the package is deleted meanwhile.
    void Read(string? path, bool atOnce, Action<byte[]?> callback)
    {
        byte[]? bytes = null;
        if (path is null || Attempt(() => File.OpenRead(path)) is not { } file) callback(null);
        else if (atOnce)
        {
            Load();
            callback(bytes);
        }
        else
        {
            CommonServiceFactory.GetService<BackgroundWork>().ScheduleBackgroundWork(Load, () => callback(bytes));
        }

        void Load()
        {
            using (file)
                bytes = Attempt(() =>
                {
                    byte[] content = new byte[file.Length];
                    file.ReadExactly(content);
                    return content;
                });
            if (IsContentObfuscated) ObfuscatorUtility.Obfuscate(bytes);
        }

        T? Attempt<T>(Func<T> read) where T : class
        {
            try
            {
                return read();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                logger.Warn($"Failed to load content from {path}", exception);
                return null;
            }
        }
    }

    // ---- frozen packages ----

    /// Lets a frozen package be downloaded. Returns false if it wasn't frozen.
    public bool ThawDLCItem(string name) => frozenItems.Remove(name);

    public void ThawDLCItems(IEnumerable<string> names)
    {
        foreach (string name in names) frozenItems.Remove(name);
    }

    public void ThawAllDLCItems() => frozenItems.Clear();

    public void ResetFrozenDLCItems()
    {
        frozenItems.Clear();
        frozenItems.AddRange(configuration.FrozenDLCItems);
    }
}
