using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Gets the pictures, models, sounds and videos that content names, by number or by address. What is asked for often is shared.
public partial class AssetManager : Component
{
    internal static int SlowDownloadMs { get; set; } = 15000;

    readonly AssetCache assetCache = new(Machine.MemoryInMegabytes);

    public override void OnCreate()
    {
        ImageLoader.Request = GetImage;
        ImageLoader.IsLocalized = static address => GlobalData.GameData?.LocalizedPictures.Contains(address) == true;
        this.Listen(EngineEvent.OnScreenChanged, () => assetCache.CleanAndPack(3));
        this.Listen(EngineEvent.OnGameLoaded, CycleBackgroundQueue);
        Loop.LowMemory += OnLowMemory;
        Loop.FocusChanged += OnFocusChanged;
        DebugMenu.AddButton("System/Cache/Clear All Local Assets", () => _ = ClearAllLocalAssets());
        foreach (string disk in (string[])["Disk Assets", "Disk Cache"])
            DebugMenu.AddButton($"System/Cache/Clear {disk}", static () => _ = ClearDiskAssetsAsync());
        foreach (string memory in (string[])["Cached Assets", "Memory Cache"]) DebugMenu.AddButton($"System/Cache/Clear {memory}", ClearCache);
        DebugMenu.AddButton("System/Cache/Remove Unused Assets", () => PackCache(1));
        DebugMenu.AddButton("System/Cache/Print Mem Cached Assets", assetCache.PrintCache);
        DebugMenu.AddButton("System/Memory/Print Memory Report", assetCache.PrintMemoryReport);
        DebugMenu.AddButton("System/Memory/Trigger Low Memory Warning", OnLowMemory);
    }

    public override void OnDestroy()
    {
        Loop.LowMemory -= OnLowMemory;
        Loop.FocusChanged -= OnFocusChanged;
        assetCache.Clear();
    }

    // ---- lookup in the content ----

    /// Returns null if the content isn't loaded, or has no such asset.
    public static AssetData? Get(int id) => GlobalData.GameData?.Assets[id];
    public static AssetData? Get(string name) => GlobalData.GameData?.Assets[name];
    public static string? GetPath(int id) => Get(id)?.Path;
    public static string? GetPath(string name) => Get(name)?.Path;

    // ---- loading ----

    /// Loads the model, scene or picture at an address. The callback runs when loading has ended, even with an error.
    public Package? GetAsset(string? address, Action<Package>? callback = null) =>
        GetPackage(ToPath(address), callback, PackageCreator.CreateAssetPackage, assetCache);

    public Package? GetAsset(int id)
    {
        if (Get(id) is not { } row || GetAsset(row.Path) is not { } package) return null;
        package.Name = row.Name;
        return package;
    }

    public Package? GetImageAsset(string? address, Action<Package>? callback = null) => GetAsset(address, callback);

    public Package? GetImageAsset(string? address, string[] subfolders)
    {
        string subfolder = string.Join('/', subfolders.Where(static one => one.Length > 0));
        return GetPackage(ToPath(address, subfolder), null, PackageCreator.CreateAssetPackage, assetCache);
    }

    public List<Package?> GetImages(List<int> ids, string language) => ids.ConvertAll(id => GetImageAsset(GetPath(id), ["", language]));

    public Package? GetChallenge(string? address, Action<Package>? callback = null) =>
        GetPackage(ToPath(address), callback, PackageCreator.CreateChallengePackage);

    public Package? GetVideoFile(string? address, Action<Package>? callback = null) =>
        GetPackage(ToPath(address, extension: "mp4"), callback, PackageCreator.CreateVideoFilePackage);

    public Package? GetVideo(int id, Action<Package>? callback = null) => GetVideoFile(GetPath(id), callback);

    public Package? GetRawImage(string? address, Action<Package>? callback = null) => GetPackage(address, callback, PackageCreator.CreateRawImagePackage);

    /// A picture that a server has drawn of a garden.
    public Package? GetRender(string? url, Action<Package>? callback = null) =>
        GetPackage(url, callback, static (address, done) => PackageCreator.CreateRenderImagePackage(address, done));

    public Package? GetAudio(string? address, Action<Package>? callback = null) =>
        GetPackage(ToSoundPath(address), callback, PackageCreator.CreateAudioFilePackage);

    public Package? GetAudioFromId(int id, Action<Package>? callback = null) => GetAudio(GetPath(id), callback);

    static string? ToPath(string? address, string? subfolder = null, string? extension = null) =>
        string.IsNullOrEmpty(address) ? null : PackageCreator.ConvertAssetToPath(address, subfolder, extension);

    static string? ToSoundPath(string? address) =>
        ToPath(address, extension: PackageCreator.GetAudioExtension(PackageCreator.AudioEncoding.OggVorbis));

    Package GetImage(ImageLoader.AssetFormat format, string key, string subfolder) => format switch
    {
        ImageLoader.AssetFormat.RawImage => GetRawImage(key)!,
        ImageLoader.AssetFormat.Render => GetRender(key)!,
        _ => GetImageAsset(key, [subfolder])!,
    };

    /// Returns the cached package, or starts loading a new one. The callback joins a load that is already under way.
    static Package? GetPackage(string? address, Action<Package>? callback, PackageCreator.PackageCreatorDelegate create, AssetCache? cache = null)
    {
        if (string.IsNullOrEmpty(address)) return null;
        if (cache?.Get(address) is { } known)
        {
            if (known.IsPending) known.Callback += callback;
            else callback?.Invoke(known);
            return known;
        }
        var package = create(address, callback);
        if (cache is not null) cache.Add(package);
        else if (GameDebugHelper.NoCache) package.SetToNoCache();
        _ = package.CanTimeOut ? CheckLoadTimeOut(package) : package.Load();
        return package;
    }

    /// Loads a package, and logs how long it has taken whenever another timeout has passed.
    public static async Task CheckLoadTimeOut(Package package)
    {
        var load = package.Load();
        const int WarningDelayMs = GameConstants.InternetConnection.MaxConnectionTimeOutMs;
        while (await Task.WhenAny(load, Task.Delay(WarningDelayMs)) != load)
        {
            string name = package.Name ?? package.Address;
            Log.LogChannel($"{name} taking longer than {WarningDelayMs} Time: {package.LoadTimer.ElapsedMilliseconds}", Log.Channel.Assets);
        }
        await load;
    }

    public static bool CheckSlowDownloads() => SlowDownloads.Any();

    /// Whether none of the slow downloads has received any data. The server may still be generating those files.
    public static bool HasNoSlowDownloadStarted => SlowDownloads.All(static package => package.Progress == 0);

    static IEnumerable<Package> SlowDownloads =>
        Package.DownloadingPackages.Values.Where(static package => package.DownloadTimer.ElapsedMilliseconds > SlowDownloadMs);

    // ---- cleaning up ----

    public long GetMemoryCacheSize() => assetCache.MemorySize;
    public void ClearCache() => assetCache.Clear();
    public void PackCache(int segments) => assetCache.CleanAndPack(segments);

    public void TryRemoveFromCache(string? address)
    {
        if (!string.IsNullOrEmpty(address)) assetCache.TryRemove(address);
    }

    public static async Task ClearDiskAssetsAsync()
    {
        Log.LogChannel("Clearing Disk Cache...");
        await LocalStorage.ClearCache();
        Log.LogChannel("Finished");
        EventManager.Invoke(GameEvent.CacheCleared);
    }

    public Task ClearAllLocalAssets()
    {
        var cleared = ClearDiskAssetsAsync();
        assetCache.Clear();
        return cleared;
    }

    void OnLowMemory()
    {
        var facts = assetCache.GetCacheStats();
        assetCache.CleanAndPack(1);
        NetworkDownloadHandler.OnMemoryWarning();
        facts["memory_size_after"] = assetCache.MemorySize;
        Output.Info($"Memory runs short: the cache of assets went from {facts["memory_size"]} to {facts["memory_size_after"]} bytes");
        ErrorReporterPackage.ErrorReporterApi?.LeaveBreadcrumb(new BugsnagBreadcrumb("Got Low Memory Warning", "User", facts));
    }

    /// Deletes old files when the game loses its focus, because the player isn't looking at it then.
    static void OnFocusChanged(bool focused)
    {
        if (focused || LocalStorage.IsFirstPlay() || !Engine.IsRunning) return;
        LocalStorage.SetConfigs(GameConstants.Configs.ExtendedLeaveThreshold, GameConstants.Configs.BulkFileClearThreshold);
        LocalStorage.CheckForOldFiles();
    }
}
