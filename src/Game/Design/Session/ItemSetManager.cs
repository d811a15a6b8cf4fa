namespace Hollyrest;

/// Tracks the item sets of which the design contains items, so that the catalogue can offer the others. The set with the most placed items ranks first.
public class ItemSetManager : Component
{
    /// The placed items of each set.
    Dictionary<int, HashSet<int>> activeSets = [];
    List<int> activeSetsOrder = [];

    public override void OnCreate()
    {
        this.Listen(DesignEvent.OnItemLoaded, OnItemLoaded);
        this.Listen(DesignEvent.OnChallengeEntered, RefreshItemSets);
        this.Listen(SceneEvent.OnSceneExited, Clear);
    }

    public bool InActiveSet(ItemData item) => GetActiveSetIndex(item) is >= 0 and var index && index <= GameConstants.Configs.ItemDisplay.MaximumActiveSets;

    /// The rank of the first of its sets that is begun; -1 when none is.
    public int GetActiveSetIndex(ItemData item) => item.ItemSets.Find(activeSets.ContainsKey) is not 0 and var set ? activeSetsOrder.IndexOf(set) : -1;

    public int GetSetCount(int setId) => activeSets.GetValueOrDefault(setId)?.Count ?? 0;

    void OnItemLoaded()
    {
        RefreshItemSets();
        if (activeSets.Count > 0 && !NUFManager.GetFlag(SaveKeys.NUFFlags.HasSeenItemSet, false)) EventManager.Invoke(NUFEvent.OnItemSetSelected);
    }

    void RefreshItemSets()
    {
        if (!NUFManager.IsOver || !GameConstants.Configs.ItemSet.FeatureEnabled) return;
        Clear();
        var offered = GlobalData.GameData?.ItemSets.GetAll().Select(static set => set.Id).ToHashSet() ?? [];
        // An item that belongs to a set that is offered counts for its others, too.
        foreach (var item in (Engine.Get<DesignManager>()?.GetAllItems() ?? []).Where(item => item.ItemSets.Exists(offered.Contains)))
            foreach (int set in item.ItemSets)
            {
                if (!activeSets.TryGetValue(set, out var items)) activeSets[set] = items = [];
                items.Add(item.Id);
            }
        activeSetsOrder = [.. activeSets.OrderByDescending(static set => set.Value.Count).Select(static set => set.Key)];
    }

    void Clear() => (activeSets, activeSetsOrder) = ([], []);
}
