using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Texts of a toast about the progress in an achievement.
public class ProgressToasterGroup : Layout
{
    readonly Label? titleText, achievementDescriptionText, additionalInfoText;
    readonly SceneObject? additionalInfo, completedCheckmark;

    AchievementItemData? achievement;

    /// If the data is null, the last achievement stays visible.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not null) CheckData(data, ref achievement);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (achievement is not { } shown) return;
        titleText?.Text = shown.IsCompleted ? StringConstants.Achievements.AchievementCompleted : StringConstants.Achievements.AchievementsProgress;
        if (achievementDescriptionText is not null) TmpUtils.SetTextAndWidth(achievementDescriptionText, shown.TitleWithProgress);
        achievementDescriptionText.SetColor(shown.IsCompleted ? Colors.EnabledGreen : Colors.TextDefaultDarkBlue);
        additionalInfo.SafeSetActive(shown.CmsData.SubText.Length > 0);
        additionalInfoText?.Text = shown.CmsData.SubText;
        completedCheckmark.SafeSetActive(shown.IsCompleted);
    }
}
