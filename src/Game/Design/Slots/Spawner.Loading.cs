namespace Hollyrest;

/// Brings items into the slot, and takes them away.
public partial class Spawner
{
    Package? package;
    IReadOnlyList<Package> packages = [];

    /// The item's address; null while there is none.
    public string? PackageKey => package?.Address;
    public float Progress => package?.Progress ?? 0;
    public bool IsLoading => package is { IsPending: true };

    /// The last item couldn't be loaded.
    public bool HasAssetLoadingError { get; private set; }

    /// The last item was this one, and couldn't be loaded.
    public bool HasLost(Package item) => HasAssetLoadingError && ReferenceEquals(packages[0], item);

    /// The sounds that came with the item.
    public IEnumerable<Package> AudioPackages => packages.Skip(1);

    /// How the next item grows into its place.
    public SpawnerSpawnAnimation? SpawnAnimation { get => IsFrozen ? null : field; set; }

    /// Nothing moves by itself: the garden is drawn only when something has changed.
    public bool IsFrozen { get; private set; }

    public void SetFrozen(bool value)
    {
        IsFrozen = value;
        foreach (var holder in Object.AllBelow<ItemPosedObjectHolder>(inactive: true)) holder.ActivateOnRenderServer(value);
        Life.SetFrozen(Object, value);
    }

    /// Puts an item there as soon as it is loaded; its sounds stand behind it in the list. What stood there stays until then.
    /// The callback isn't called when the player has changed their mind meanwhile, or the item can't be had.
    public async Task LoadAsset(IReadOnlyList<Package> packages, Action<Spawner>? callback = null)
    {
        EventManager.Invoke(NUFEvent.ItemSpawned);
        if (!SpawnerUtilities.IsRequired(this)) EventManager.Invoke(NUFEvent.OptionalSpawnerFilled);
        HasAssetLoadingError = false;
        var item = packages[0];
        Hold(item);
        this.packages = packages;
        OnSpawnerUpdate?.Invoke();
        await Task.WhenAll(packages.Select(PackageUtils.AwaitFinished));
        if (package != item) return;
        if (item.IsError)
        {
            HasAssetLoadingError = true;
            Log.LogError(item.ToFullErrorString(), Log.Channel.Debug);
            Unload();
            return;
        }
        if (item.Data is SceneObject template) Place(template);
        callback?.Invoke(this);
    }

    /// Puts it there at once.
    public void Place(SceneObject template)
    {
        instanceBounds = null;
        SpawnerSubModule.SpawnLoadedObjectInstance(template);
        Instance?.SiblingIndex = 0;
        StackDim = IsStackable && Instance is { } item ? StackDimOf(item) : null;
        SetFrozen(IsFrozen);
        UpdateSpawner();
        EventManager.Invoke(SceneEvent.OnItemLoaded, this);
    }

    public void RemoveItem()
    {
        Unload();
        EventManager.Invoke(NUFEvent.ItemRemoved);
        EventManager.Invoke(SceneEvent.OnItemLoaded, this);
        UpdateSpawner();
    }

    public void Unload()
    {
        StackDim = null;
        Hold(null);
        if (Instance is not null) SpawnerSubModule.DestroyLoadedObjectInstance();
        (Instance, instanceBounds) = (null, null);
        Run(TellReflections());

        static System.Collections.IEnumerator TellReflections()
        {
            yield return null;
            EventManager.Invoke(DesignEvent.OnUpdateReflections);
        }
    }

    /// A package that nobody holds may go from memory.
    void Hold(Package? next)
    {
        next?.AddReference();
        package?.RemoveReference();
        package = next;
    }
}
