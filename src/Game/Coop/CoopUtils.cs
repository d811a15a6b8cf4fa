namespace Hollyrest;

public static class CoopUtils
{
    /// Whether a slot brings a token once it is filled. Only optional slots of a garden do.
    public static bool HasCoopReward(Spawner? spawner) => spawner is not null && !SpawnerUtilities.IsRequired(spawner);

    /// Number of tokens that a design earns: one for each optional slot that is filled, previews excluded.
    public static int GetTokenRewardCount(DesignData design)
    {
        return design.SceneData.Spawners.Count(slot => HasCoopReward(slot) && IsFilled(slot.SpawnerIndex));

        bool IsFilled(int slot) => design.EntryData.Items.Get(slot) != 0 && !design.EntryData.Previews.Contains(slot);
    }

    // ---- texts and image of welcome popups that mention the current event ----

    public static void FormatWelcomePopupData(WelcomePopupData data)
    {
        FormatWelcomePopupStrings(data.Paragraphs);
        SetWelcomePopupImage(data);
    }

    public static List<string> FormatWelcomePopupStrings(List<string> list)
    {
        if (GlobalData.CoopData is not { } coop) return list;
        string level = $"{GameConstants.Configs.Coop.MinLevel}", goals = coop.CMSData?.GoalNamePlural ?? "";
        for (int i = 0; i < list.Count; i++) list[i] = SafeSet.Format(list[i], "coopMinLevel", level, "coopGoalPlural", goals) ?? "";
        return list;
    }

    public static void SetWelcomePopupImage(WelcomePopupData data)
    {
        if (GlobalData.CoopData?.CMSData is { } row) data.Images = [AssetManager.GetPath(row.BannerImage) ?? ""];
    }
}
