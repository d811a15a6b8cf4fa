namespace Hollyrest;

public static class CoopUtils
{
    /// A place that a garden can do without brings a token once it is filled.
    public static bool HasCoopReward(Spawner? spawner) => spawner is not null && !SpawnerUtilities.IsRequired(spawner);

    /// One for each such place of a garden.
    public static int GetTokenRewardCount(DesignData design)
    {
        return design.SceneData.Spawners.Count(slot => HasCoopReward(slot) && IsFilled(slot.SpawnerIndex));

        bool IsFilled(int slot) => design.EntryData.Items.Get(slot) != 0 && !design.EntryData.Previews.Contains(slot);
    }

    // ---- greetings may speak of the event that runs ----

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
