namespace Hollyrest;

/// Finds the names of UI targets that depend on the state of the current design.
static class DesignTargets
{
    static DesignData? Design => GlobalData.DesignData;

    /// Null while no slot is selected.
    public static string? SelectedItem => Design is { SelectedSpawner: not null, SelectedItem: { } item } ? $"itemButton{item.Id}" : null;
    public static string SelectedSpawner(bool priceTag) => At(Design?.SelectedSpawner?.SpawnerIndex, priceTag);
    public static string OldestPreview(bool priceTag) => At(Design?.EntryData.Previews.LastOrDefault(), priceTag);

    /// The filter that leaves only items which meet the challenge's requirement for the selected slot.
    public static string? RequirementFilter =>
        Design?.SelectedSpawner is { } spawner ? AppendIndex("filterButton", SpawnerUtilities.RequirementCategoryRuleIndex(spawner)) : null;

    /// The first requirement that the garden doesn't meet.
    public static string? FailedRequirement => AppendIndex("submissionRequirement", NUFManager.Instance?.SubmitFailedRuleIndex ?? -1);

    public static string? LastFilter =>
        CanvasManager.Instance?.TopScreen?.Get<DesignScreen>()?.SelectionPanel.SearchBar.ActiveFilters is [.., { Name: { Length: > 0 } name }]
            ? "searchBarFilterClear" + name
            : null;

    public static string? EmptySpawner => At(Design?.SceneData.SortedSpawners.FirstOrDefault(static slot => Design.EntryData.Items[slot.SpawnerIndex] == 0));

    /// The first visible slot that takes items of one of these categories.
    public static string? SpawnerFor(List<string?> categories)
    {
        return At(Design?.SceneData.Spawners.Find(slot => slot.ShowIcon && TakesAny(slot)));

        bool TakesAny(Spawner slot) => SpawnerUtilities.GetCategories(slot).Exists(category => categories.Contains(category.Name));
    }

    static string? At(Spawner? slot) => slot is null ? null : At(slot.SpawnerIndex);
    static string At(int? spawner, bool priceTag = false) => $"{(priceTag ? "priceTag" : "spawnerIcon")}{spawner}";
    static string? AppendIndex(string name, int index) => index < 0 ? null : name + index;
}
