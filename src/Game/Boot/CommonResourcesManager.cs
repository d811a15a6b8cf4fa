namespace Hollyrest;

/// Loads objects that several gardens share, and returns them by name. They are fetched for the first scene that has placeholders for them.
public class CommonResourcesManager : Component
{
    const string List = EngineConstants.GameData + "/commonBundles.json";

    Task fetching = Task.CompletedTask;

    /// Null until somebody fetches them.
    public Dictionary<string, SceneObject>? LoadedCommonResources { get; internal set; }
    public bool IsFinishedLoading { get; private set; }

    /// Fetches the shared objects once. If that fails, the next garden tries again.
    public async Task<IReadOnlyDictionary<string, SceneObject>> GetCommonResources()
    {
        if (fetching.IsCompleted && LoadedCommonResources is not { Count: > 0 }) fetching = FetchCommonResources();
        await fetching;
        return LoadedCommonResources!;
    }

    /// An object that can't be loaded is left out.
    public async Task FetchCommonResources()
    {
        (IsFinishedLoading, LoadedCommonResources) = (false, []);
        var list = PackageCreator.CreateTextPackage(List, null);
        // The list isn't cached, because its addresses change with each version of the content.
        list.SetToNoCache();
        list.PostProcessMethod = Loader.JSONArrayPostProcess<string>;
        await list.Load();
        foreach (string address in list.Data as List<string> ?? [])
        {
            var package = Engine.Get<AssetManager>()?.GetAsset(address);
            // Without a reference, a change of screen would evict the package from the cache, even if it has only just been loaded.
            package?.AddReference();
            await PackageUtils.AwaitFinished(package);
            if (!this.Exists()) return;
            if (package?.Data is SceneObject shared) LoadedCommonResources[shared.Name] = shared;
        }
        IsFinishedLoading = true;
    }
}
