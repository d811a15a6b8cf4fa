namespace Hollyrest;

/// Things that several gardens share, by the names under which their scenes keep a place for them. The first scene that has such places fetches them.
public class CommonResourcesManager : Component
{
    const string List = EngineConstants.GameData + "/commonBundles.json";

    Task fetching = Task.CompletedTask;

    /// Null until somebody fetches them.
    public Dictionary<string, SceneObject>? LoadedCommonResources { get; internal set; }
    public bool IsFinishedLoading { get; private set; }

    /// Once. Where nothing came of it, the next garden tries again.
    public async Task<IReadOnlyDictionary<string, SceneObject>> GetShared()
    {
        if (fetching.IsCompleted && LoadedCommonResources is not { Count: > 0 }) fetching = FetchCommonResources();
        await fetching;
        return LoadedCommonResources!;
    }

    /// What fails is missing afterwards; the others are there.
    public async Task FetchCommonResources()
    {
        (IsFinishedLoading, LoadedCommonResources) = (false, []);
        var list = PackageCreator.CreateTextPackage(List, null);
        // Its addresses change with each version of the content.
        list.SetToNoCache();
        list.PostProcessMethod = Loader.JSONArrayPostProcess<string>;
        await list.Load();
        foreach (string address in list.Data as List<string> ?? [])
        {
            var package = Engine.Get<AssetManager>()?.GetAsset(address);
            // A change of screen clears away what nobody uses, also what has only just come.
            package?.AddReference();
            await PackageUtils.AwaitFinished(package);
            if (!this.Exists()) return;
            if (package?.Data is SceneObject shared) LoadedCommonResources[shared.Name] = shared;
        }
        IsFinishedLoading = true;
    }
}
