namespace Hollyrest;

/// Scene of a garden: its slots, in the order in which designs store their items, and its rendering.
public partial class SceneData : Component
{
    List<Spawner>? spawners;

    /// Slots that can be selected. Members of a group are left out, as they are filled through the group's slot.
    public List<Spawner> Spawners => spawners ?? RefreshAndGetSpawnerList();

    /// The same slots, sorted by category: large plants first.
    public List<Spawner> SortedSpawners => field ??= [.. Spawners.Order(Comparer<Spawner>.Create(SpawnerUtilities.CompareSpawnerCategoryWeights))];

    public override void OnCreate()
    {
        RefreshSpawnerList();
        for (int i = 0; i < Spawners.Count; i++)
            try
            {
                SetSpawnerChildren(Spawners[i]);
                Spawners[i].Object.GetOrAdd<NUFTarget>().SetTarget($"spawner{i}");
            }
            catch (Exception exception) { Log.LogException(exception); }
    }

    public override void OnStart()
    {
        if (Object.AllBelow<ExternalResourceHolder>(inactive: true).ToList() is { Count: > 0 } holders && Engine.Get<CommonResourcesManager>() is { } manager)
            Share(holders, manager);
    }

    /// Inserts the resources that this garden shares with others.
    async void Share(List<ExternalResourceHolder> holders, CommonResourcesManager manager)
    {
        try
        {
            var shared = await manager.GetCommonResources();
            if (this.Exists()) holders.ForEach(holder => holder.Replace(shared.GetValueOrDefault(holder.CommonResourceName)));
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    // ---- the slots ----

    public List<Spawner> RefreshAndGetSpawnerList()
    {
        RefreshSpawnerList();
        return spawners!;
    }

    void RefreshSpawnerList()
    {
        var all = Object.AllBelow<Spawner>().ToList();
        foreach (var spawner in all)
        {
            (spawner.SpawnerSubModule as GroupSpawner)?.InitLinkedSpawners();
            spawner.MigrateCategories();
            SpawnerUtilities.SetSlotObjectName(spawner);
        }
        spawners = all.FindAll(static spawner => !spawner.IsLinkedInGroup);
        for (int i = 0; i < spawners.Count; i++) spawners[i].SpawnerIndex = i;
    }

    /// Registers a slot, or the members of a group, as children of the slots that they are aligned to.
    static void SetSpawnerChildren(Spawner spawner)
    {
        foreach (var one in MembersOf(spawner))
            if (one.AlignToOther) one.AlignToOtherSpawner!.Children.Add(one);
    }

    static IEnumerable<Spawner> MembersOf(Spawner spawner) => spawner.SpawnerSubModule is GroupSpawner group ? group.Members : [spawner];

    public bool AllSpawnersFilled()
    {
        if (!Spawners.TrueForAll(static spawner => MembersOf(spawner).All(IsFilled))) return false;
        EventManager.Invoke(NUFEvent.AllSpawnersFilled);
        return true;
    }

    public bool AllRequiredSpawnersFilled()
    {
        if (!Spawners.TrueForAll(static spawner => IsFilled(spawner) || !SpawnerUtilities.IsRequired(spawner))) return false;
        EventManager.Invoke(NUFEvent.AllRequiredFilled);
        return true;
    }

    static bool IsFilled(Spawner spawner) => spawner.Instance is not null;

    public List<int> GetAllRequiredSpawnersIds() => [.. Spawners.Where(SpawnerUtilities.IsRequired).Select(static spawner => spawner.SpawnerIndex)];

    /// Index of the first empty slot for the first category in the mask. Throws if there is none.
    public int GetAvailableSpawnerIndexForCategory(long categoryMask)
    {
        int id = GlobalData.GameData!.Categories.First(category => (category.Mask & categoryMask) != 0).Id;
        return Spawners.First(spawner => spawner.CategoryFilterIds.Contains(id) && spawner.PackageKey is null).SpawnerIndex;
    }

    // ---- for other tools ----

    /// Exports the categories of all slots as JSON, for tools outside the game.
    public void SaveExtraData(string directory)
    {
        RefreshSpawnerList();
        AtomicFile.Write(Path.Combine(directory, "extraData.json"), JSONUtils.ToJsonString(GetExtraData()));
    }

    public SceneData_ExtraData GetExtraData() => new([.. Spawners.Select(static spawner =>
    {
        spawner.RefreshCategoryMask();
        return new SpawnerData(spawner.Name, spawner.CategoryList.Exists(static category => category.Required),
            spawner.SpawnerIndex, spawner.CategoryFilterIds);
    })]);
}
