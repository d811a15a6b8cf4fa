namespace Hollyrest;

/// The names of what the player has to do with while they design a garden.
static class DesignTargets
{
    static DesignData? Design => GlobalData.DesignData;

    /// Null while no shelf is open.
    public static string? SelectedItem => Design is { SelectedSpawner: not null, SelectedItem: { } item } ? $"itemButton{item.Id}" : null;
    public static string SelectedSpawner(bool priceTag) => At(Design?.SelectedSpawner?.SpawnerIndex, priceTag);
    public static string OldestPreview(bool priceTag) => At(Design?.EntryData.Previews.LastOrDefault(), priceTag);

    /// The filter that leaves what the challenge wants in the slot.
    public static string? RequirementFilter =>
        Design?.SelectedSpawner is { } spawner ? Numbered("filterButton", SpawnerUtilities.RequirementCategoryRuleIndex(spawner)) : null;

    /// The wish that the garden doesn't meet.
    public static string? FailedRequirement => Numbered("submissionRequirement", NUFManager.Instance?.SubmitFailedRuleIndex ?? -1);

    public static string? LastFilter =>
        CanvasManager.Instance?.TopScreen?.Get<DesignScreen>()?.SelectionPanel.SearchBar.ActiveFilters is [.., { Name: { Length: > 0 } name }]
            ? "searchBarFilterClear" + name
            : null;

    public static string? EmptySpawner => At(Design?.SceneData.SortedSpawners.FirstOrDefault(static slot => Design.EntryData.Items[slot.SpawnerIndex] == 0));

    /// One for the first thing of these that there is a place for.
    public static string? SpawnerFor(List<string?> categories)
    {
        return At(Design?.SceneData.Spawners.Find(slot => slot.ShowIcon && TakesAny(slot)));

        bool TakesAny(Spawner slot) => SpawnerUtilities.GetCategories(slot).Exists(category => categories.Contains(category.Name));
    }

    static string? At(Spawner? slot) => slot is null ? null : At(slot.SpawnerIndex);
    static string At(int? spawner, bool priceTag = false) => $"{(priceTag ? "priceTag" : "spawnerIcon")}{spawner}";
    static string? Numbered(string name, int index) => index < 0 ? null : name + index;
}
