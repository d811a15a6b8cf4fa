using System.Net;

namespace Hollyrest;

// Prefetching: files that will be needed soon are downloaded one after the other once the game runs, without being loaded into memory.
public partial class AssetManager
{
    readonly Queue<Package> backgroundQueue = [];
    Task? backgroundTask;

    public void AddToBackgroundQueue(Package? package)
    {
        if (package is null || package.IsCachedOnDisk) return;
        backgroundQueue.Enqueue(package);
        CycleBackgroundQueue();
    }

    public void AddToBackgroundQueue(string? address, PackageCreator.PackageCreatorDelegate? create = null)
    {
        if (!string.IsNullOrEmpty(address)) AddToBackgroundQueue((create ?? PackageCreator.CreateAssetPackage)(address, null));
    }

    public void AddToBackgroundQueue(IEnumerable<string> addresses, PackageCreator.PackageCreatorDelegate? create = null)
    {
        foreach (string address in addresses) AddToBackgroundQueue(address, create);
    }

    public void AddToBackgroundQueue(IEnumerable<int> ids, PackageCreator.PackageCreatorDelegate? create = null)
    {
        foreach (int id in ids) AddToBackgroundQueue(ToPath(GetPath(id)), create);
    }

    public void AddAudioToBackgroundQueue(IEnumerable<int> ids)
    {
        foreach (int id in ids) AddToBackgroundQueue(ToSoundPath(GetPath(id)), PackageCreator.CreateAudioFilePackage);
    }

    public void CycleBackgroundQueue()
    {
        if (!backgroundTask.IsPending()) backgroundTask = DownloadQueue();
    }

    async Task DownloadQueue()
    {
        while (this.Exists() && Engine.IsRunning && backgroundQueue.TryDequeue(out var package))
        {
            if (!package.CacheInDisk || package.IsCachedOnDisk) continue;
            try { await package.Download(); }
            catch (HttpRequestException exception) when (exception.StatusCode is >= HttpStatusCode.BadRequest and < HttpStatusCode.InternalServerError)
            {
                Output.Warn($"{package.Remote} isn't there: {exception.Message}");
            }
            catch (Exception exception)
            {
                Log.LogError($"Exception processing BacgroundQueue  on:  {package.Remote} {exception.Message}", Log.Channel.Assets);
                if (exception is HttpRequestException { StatusCode: not null } && CanvasManager.Instance is { ErrorPopupCount: 0 })
                    ErrorUtils.ShowDownloadError(static () => ErrorMessages.PoorConnection);
            }
        }
    }
}
