namespace Hollyrest;

/// A garden that waits for its player: its slots in the order by which designs are kept, and how it is shown.
public partial class SceneData : Component
{
    List<Spawner>? spawners;

    /// Those that an item can be chosen for: members of a group are reached through it.
    public List<Spawner> Spawners => spawners ?? RefreshAndGetSpawnerList();

    /// The same, large plants first.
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

    /// What several gardens have in common comes from elsewhere.
    async void Share(List<ExternalResourceHolder> holders, CommonResourcesManager manager)
    {
        try
        {
            var shared = await manager.GetShared();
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

    /// Tells the slot below what stands on it, or beside it.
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

    /// An empty slot that names the first category of these. Fails when there is none.
    public int GetAvailableSpawnerIndexForCategory(long categoryMask)
    {
        int id = GlobalData.GameData!.Categories.First(category => (category.Mask & categoryMask) != 0).Id;
        return Spawners.First(spawner => spawner.CategoryFilterIds.Contains(id) && spawner.PackageKey is null).SpawnerIndex;
    }

    // ---- for other tools ----

    /// Writes down what the slots ask for.
    public void SaveExtraData(string directory)
    {
        RefreshSpawnerList();
        WholeFile.Write(Path.Combine(directory, "extraData.json"), JSONUtils.ToJsonString(GetExtraData()));
    }

    public SceneData_ExtraData GetExtraData() => new([.. Spawners.Select(static spawner =>
    {
        spawner.RefreshCategoryMask();
        return new SpawnerData(spawner.Name, spawner.CategoryList.Exists(static category => category.Required),
            spawner.SpawnerIndex, spawner.CategoryFilterIds);
    })]);
}
