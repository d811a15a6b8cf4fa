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

    public bool HasAssetLoadingError { get; private set; }

    /// Whether this package was the last one for the slot, and couldn't be loaded.
    public bool HasFailedToLoad(Package item) => HasAssetLoadingError && ReferenceEquals(packages[0], item);

    public IEnumerable<Package> AudioPackages => packages.Skip(1);

    /// Animation with which the next item appears; null while the garden is frozen.
    public SpawnerSpawnAnimation? SpawnAnimation { get => IsFrozen ? null : field; set; }

    /// Whether all animations are off, because the garden is drawn only after a change.
    public bool IsFrozen { get; private set; }

    public void SetFrozen(bool value)
    {
        IsFrozen = value;
        foreach (var holder in Object.AllBelow<ItemPosedObjectHolder>(inactive: true)) holder.ActivateOnRenderServer(value);
        IdleAnimations.SetFrozen(Object, value);
    }

    /// Loads an item and places it in the slot; the previous item stays until then. The first package is the item's, the others are its sounds.
    /// The callback is skipped if the item can't be loaded, or if the player has chosen another one meanwhile.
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

    /// Places an item that is already loaded.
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

    /// Reference counting: a package without references may be unloaded.
    void Hold(Package? next)
    {
        next?.AddReference();
        package?.RemoveReference();
        package = next;
    }
}
