namespace Hollyrest;

public static class CoopUtils
{
    /// One for each place that the player has filled without having to.
    public static int GetTokenRewardCount(DesignData design) =>
        design.SceneData.Spawners.Count(slot => !SpawnerUtilities.IsRequired(slot) && design.EntryData.Items.Get(slot.SpawnerIndex) != 0 && !design.EntryData.Previews.Contains(slot.SpawnerIndex));
}
