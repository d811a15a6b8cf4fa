using System.Collections;
using System.Text;
using Kinloft.Common.AssetMapping;
using Stage;

namespace Kinloft.Client.Services;

/// Downloadable content (DLC): packages of pictures and other files, listed in the server's manifest. The manifest is refreshed every hour; packages are
/// downloaded when they are needed.
public sealed partial class DownloadableContentService : FileLocker
{
    const double SecondsBetweenRefreshes = 3600;

    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(DownloadableContentService));
    static readonly Backoff pause = new(0.1, 10);

    readonly KinloftServicesConfiguration configuration;
    readonly DlcStorage storage;
    readonly GranularDiskBasedCache<ContentItem> contentManifest =
        new("CacheDLCItems.dat", new LocalStorageImpl(), CommonServiceFactory.GetService<ISerializer>(), logger);

    Dictionary<string, AssetMappingDto> assetMapping = [];
    string? branch, contentVersion, mappingVersion;
    bool isContentReady, isMappingReady, hasOnlyOldItems;

    /// Latest manifest, until it is stored.
    GetContentResponse? unsavedListing;

    int resets;

    public DownloadableContentService(Component runner, KinloftServicesConfiguration configuration)
    {
        this.configuration = configuration;
        frozenItems = [.. configuration.FrozenDLCItems];
        branch = DefaultBranch;
        storage = new(runner, this, configuration.MaxDlcStorageSize, configuration.ExtractDlcOnMainThread);
        LoadStored();
        runner.Run(RefreshRegularly());
    }

    /// Whether there is a manifest. That of the last run suffices.
    public bool IsContentReady => isContentReady && (isMappingReady || !configuration.UseAssetMapping);

    /// Game time in seconds (Loop.Now) at which the manifest was last loaded, confirmed by the server, or reset.
    public double LastIsContentReadyTime { get; private set; }

    public IEnumerable<ContentItem> AllItems => contentManifest.AllKeys.Select(key => contentManifest.TryGetValue(key).Result).OfType<ContentItem>();

    /// Branch of the manifest for players who haven't chosen one.
    public static string? DefaultBranch { get; set; }

    /// Callback that may change each manifest from the server before it is processed.
    public Action<GetContentResponse?>? GetContentResponseFilter { private get; set; }

    /// Debugging: replaces the versions that the server is told as the known ones.
    public string? OverrideExistingContentManifestVersion { private get; set; }
    public string? OverrideExistingMappingManifestVersion { private get; set; }

    static string ListingPath => Path.Combine(IOUtility.PersistentDataPath, "ExistingDLCItems.dat");
    static string MappingPath => Path.Combine(IOUtility.PersistentDataPath, "ExistingAssetMappingManifest.dat");
    static string BranchPath => Path.Combine(IOUtility.PersistentDataPath, "Branch.dat");

    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    // ---- manifest lookups ----

    public ContentItem? GetContentManifestItem(string? name, bool warnIfNotFound = true)
    {
        if (string.IsNullOrEmpty(name))
        {
            logger.Warn("Content manifest item name is empty");
            return null;
        }

        string key = GetMappedAssetKey(name);
        var found = contentManifest.TryGetValue(key);
        if (found.Error is not null)
        {
            contentManifest.SetDiskBasedCacheEnabled(false);
            LoadStoredListing();
            found = contentManifest.TryGetValue(key);
        }
        if (found.Result is null && warnIfNotFound) logger.Warn($"DLC item [{key}] not found.");
        return found.Result;
    }

    public bool HasContentManifestItem(string name) => contentManifest.ContainsKey(name);

    public string GetMappedAssetKey(string key) => assetMapping.GetValueOrDefault(key)?.AssetKey ?? key;

    public void SetDiskBasedCacheEnabled(bool enabled) => contentManifest.SetDiskBasedCacheEnabled(enabled);

    public void OnDidReceiveMemoryWarning() => contentManifest.OnDidReceiveMemoryWarning();

    // ---- branches: manifests for testers ----

    public void SetBranch(string name)
    {
        branch = name;
        LocalStorage.SaveDataAsync(BranchPath, Encoding.UTF8.GetBytes(name));
        ResetAndRefresh();
    }

    public void ResetBranch()
    {
        branch = DefaultBranch;
        LocalStorage.DeleteObject(BranchPath);
        ResetAndRefresh();
    }

    public void ListBranches(Action<Response<ListBranchesResponse>> callback) => NetworkService.QueueNetworkRequest(Requests.ListDlcBranches(callback));

    void ResetAndRefresh()
    {
        Reset();
        Refresh();
    }

    /// Discards the manifest and the asset mapping. Packages stay on the device.
    public void Reset()
    {
        resets++;
        LocalStorage.DeleteObject(ListingPath);
        LocalStorage.DeleteObject(MappingPath);
        contentManifest.ClearCache();
        assetMapping = [];
        (contentVersion, mappingVersion, unsavedListing) = (null, null, null);
        (isContentReady, isMappingReady, LastIsContentReadyTime) = (false, false, Loop.Now);
    }

    // ---- requests ----

    IEnumerator RefreshRegularly()
    {
        yield return Wait.Until(() => KinloftServices.IsInitialized && (UserService.Instance.IsLoggedIn || !configuration.RequireLoginForDlc));
        int failures = 0;
        if (configuration.UseAssetMapping) yield return UntilAnswered(UpdateAssetMapping);
        yield return UntilAnswered(UpdateContent);
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenRefreshes);
            Refresh();
        }

        IEnumerator UntilAnswered(Action<Action<bool>?, NetworkRequestPriority> update)
        {
            while (true)
            {
                bool? isUpdated = null;
                update(success => isUpdated = success, configuration.ContentManifestUpdatePriorityOnInit);
                yield return Wait.Until(() => isUpdated is not null);
                if (isUpdated == true) yield break;
                yield return Wait.RealSeconds(pause.After(failures++));
            }
        }
    }

    void Refresh()
    {
        if (configuration.UseAssetMapping) UpdateAssetMapping(null);
        UpdateContent(null);
    }

    /// Stale response: whatever was requested before a reset is ignored, and onComplete gets false.
    Action<Response<T>> IgnoreAfterReset<T>(Action<Response<T>> handle, Action<bool>? onComplete)
    {
        int asked = resets;
        return response =>
        {
            if (asked == resets) handle(response);
            else onComplete?.Invoke(false);
        };
    }

    public void UpdateAssetMapping(Action<bool>? onComplete, NetworkRequestPriority requestPriority = NetworkRequestPriority.Background)
    {
        string? version = OverrideExistingMappingManifestVersion ?? mappingVersion;
        NetworkService.QueueNetworkRequest(Requests.GetAssetMappingManifest(requestPriority, version, IgnoreAfterReset<AssetMappingManifestResponse>(response =>
        {
            if (response.IsSuccess) HandleAssetMapping(version, response);
            else Report("asset mapping manifest", response.Error);
            onComplete?.Invoke(response.IsSuccess);
        }, onComplete)));
    }

    void HandleAssetMapping(string? currentVersion, Response<AssetMappingManifestResponse> response)
    {
        if (response.Data is not null && (response.Version is null || response.Version != currentVersion))
        {
            Apply(response);
            LocalStorage.SaveObjectAsync(MappingPath, response, serializeInMainThread: true);
        }
        isMappingReady = true;
        DomainEvents.Raise(new AssetMappingManifestReadyEvent());
    }

    public void UpdateContent(Action<bool>? onComplete, NetworkRequestPriority requestPriority = NetworkRequestPriority.Background)
    {
        string? version = OverrideExistingContentManifestVersion ?? contentVersion;
        var device = DeviceInfo.Instance;
        NetworkService.QueueNetworkRequest(Requests.GetContentList(
            requestPriority, device.FormFactor, device.Fidelity, version,
            IgnoreAfterReset<GetContentResponse>(response => OnNewContentReceived(version, response, onComplete), onComplete),
            configuration.AlwaysUseContentV1 || hasOnlyOldItems, branch));
    }

    /// <param name="currentVersion">Version of the manifest that the request named as the known one.</param>
    public void OnNewContentReceived(string? currentVersion, Response<GetContentResponse> response, Action<bool>? onComplete)
    {
        GetContentResponseFilter?.Invoke(response.Data);
        var listing = response.IsSuccess ? response.Data : null;
        bool isNew = listing is not null && (listing.Version is null || listing.Version != currentVersion);
        if (listing is null || isNew && listing.Branch != branch)
        {
            if (listing is null) Report("downloadable content manifest", response.Error);
            else logger.Warn($"The server lists the content of branch '{listing.Branch}' instead of '{branch}'");
            onComplete?.Invoke(false);
            return;
        }

        if (isNew) Replace(listing);
        else storage.DeleteObsoleteItemsFromDisk([]);
        BecomeReady();
        DomainEvents.Raise(new DownloadableContentReadyEvent());
        onComplete?.Invoke(true);
    }

    static void Report(string what, Error? error)
    {
        if (error is null) logger.Error($"Null response data for {what}");
        else if (error.IsNetworkError()) logger.Warn($"Networking error prevented update of {what} - maybe we are offline?");
        else logger.Error($"Error refreshing {what}: {error}");
    }

    // ---- responses ----

    /// Applies a new manifest. It is stored after all obsolete packages are deleted; if the game ends before that, the next start finds them again.
    void Replace(GetContentResponse listing)
    {
        string[] outdated = [.. GetOutdatedItems(listing).Union(itemsToReplace)];
        itemsToReplace.Clear();
        Apply(listing);
        unsavedListing = listing;
        storage.DeleteObsoleteItemsFromDisk(outdated, () =>
        {
            if (unsavedListing != listing) return;
            (contentVersion, unsavedListing) = (listing.Version, null);
            LocalStorage.SaveObjectAsync(ListingPath, listing, serializeInMainThread: true);
        });
    }

    /// Packages that have changed or aren't listed any more.
    static IEnumerable<string> GetOutdatedItems(GetContentResponse listing)
    {
        if (listing.Content is null || LocalStorage.GetObject<GetContentResponse>(ListingPath) is not { } stored) return [];
        var current = ByName(listing);
        return ByName(stored).Where(old => !IsSame(old.Value, current.GetValueOrDefault(old.Key))).Select(old => old.Key);
    }

    static bool IsSame(ContentItem old, ContentItem? item) =>
        item?.TimeStamp == old.TimeStamp && (old.Id is null ? item.Url == old.Url : item.Id == old.Id);

    /// Duplicate names: the last entry applies.
    static Dictionary<string, ContentItem> ByName(GetContentResponse listing)
    {
        Dictionary<string, ContentItem> items = [];
        foreach (var item in listing.Content ?? [])
            if (item.Item is { Length: > 0 } name) items[name] = item;
        return items;
    }

    void Apply(GetContentResponse listing)
    {
        var items = ByName(listing);
        contentManifest.ClearCache();
        foreach (var (name, item) in items)
        {
            item.IsZipped |= !listing.HandlesNonZippedContent;
            contentManifest.SetCacheValue(name, item);
        }
        contentManifest.FlushContent();
        hasOnlyOldItems = items.Count > 0 && items.Values.All(item => item.Id is null);
    }

    void Apply(Response<AssetMappingManifestResponse> mapping) => (assetMapping, mappingVersion) = (mapping.Data?.Manifest ?? [], mapping.Version);

    void BecomeReady() => (isContentReady, LastIsContentReadyTime) = (true, Loop.Now);

    // ---- stored manifest ----

    void LoadStored()
    {
        LocalStorage.GetData(BranchPath, name => branch = name is { Length: > 0 } ? Encoding.UTF8.GetString(name) : DefaultBranch);
        if (configuration.UseAssetMapping && LocalStorage.GetObject<Response<AssetMappingManifestResponse>>(MappingPath) is { } mapping)
        {
            Apply(mapping);
            isMappingReady = true;
        }
        LoadStoredListing();
    }

    void LoadStoredListing()
    {
        if (LocalStorage.GetObject<GetContentResponse>(ListingPath) is not { } listing || listing.Branch != branch) return;
        Apply(listing);
        contentVersion = listing.Version;
        BecomeReady();
    }
}
