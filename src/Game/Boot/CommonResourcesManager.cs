namespace Hollyrest;

/// Things that several gardens share, by the names under which their scenes keep a place for them. The first scene that has such places fetches them.
public class CommonResourcesManager : Component
{
    const string List = EngineConstants.GameData + "/commonBundles.json";

    /// Null until somebody fetches them.
    public Dictionary<string, SceneObject>? LoadedCommonResources { get; private set; }
    public bool IsFinishedLoading { get; private set; }

    /// What fails is missing afterwards; the others are there.
    public async Task FetchCommonResources()
    {
        (IsFinishedLoading, LoadedCommonResources) = (false, []);
        var list = PackageCreator.CreateTextPackage(List, null);
        list.PostProcessMethod = Loader.JSONArrayPostProcess<string>;
        await list.Load();
        foreach (string address in list.Data as List<string> ?? [])
        {
            var package = Engine.Get<AssetManager>()?.GetAsset(address);
            await PackageUtils.AwaitFinished(package);
            if (!this.Exists()) return;
            if (package?.Data is SceneObject shared) LoadedCommonResources[shared.Name] = shared;
        }
        IsFinishedLoading = true;
    }
}
