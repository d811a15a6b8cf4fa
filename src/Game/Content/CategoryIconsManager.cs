namespace Hollyrest;

/// Prefetches the icons of the enabled categories into the disk cache.
public class CategoryIconsManager : Component, ILoadable
{
    const int MaxWaitMs = 5000;

    public Task? Loadable { get; private set; }

    public override void OnCreate()
    {
        Loadable = DownloadCategoryIcons();
        this.Listen(GameEvent.OnGameDataChanged, () => _ = DownloadCategoryIcons());
        this.Listen(GameEvent.CacheCleared, () => _ = DownloadCategoryIcons());
    }

    public static Task DownloadCategoryIcons() => Task.WhenAny(Task.WhenAll(CategoryIconUtils.All.Distinct().Select(Download)), Task.Delay(MaxWaitMs));

    static async Task Download(string? address)
    {
        if (string.IsNullOrEmpty(address)) return;
        var package = PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(address), null);
        if (package.IsCachedOnDisk) return;
        try
        {
            await package.Download();
            EventManager.Invoke(GameEvent.CategoryIconDownloaded, address);
        }
        catch (Exception exception) { Output.Warn($"Unable to load url: {address} | Exception {exception.Message}"); }
    }
}
