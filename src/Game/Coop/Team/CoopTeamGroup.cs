namespace Hollyrest;

/// Members, progress and picture of a team. A template binds only the parts that it needs.
public class CoopTeamGroup : Layout<CoopTeamData>
{
    const float ShadowAlpha = 0.4f;

    readonly UserProfileGroup? myUserProfileGroup, partnerUserProfileGroup;
    readonly Label? myProgress, partnerProgress, levelWithGoalLabel, levelLabel, buttonLabel, completedLabel, amountLabel;
    readonly ImageLoader? mainIconImage;
    readonly RewardTrackSingleLayout? progressBar;
    readonly List<Graphic> graphics = [];
    readonly List<ProceduralImageShadow> shadows = [];

    protected override void Take(CoopTeamData team)
    {
        if (team.MyPartnerProfile is null) return;
        myUserProfileGroup?.SetData(team.MyUserProfile);
        partnerUserProfileGroup?.SetData(team.MyPartnerProfile);
        progressBar?.SetData(team.RewardTrack);
        completedLabel?.Text = string.Format(StringConstants.Coop.GoalCompleted, team.GoalName);
        foreach (var graphic in graphics) graphic.Color = team.MainColor;
        foreach (var shadow in shadows) shadow.EffectColor = team.MainColor.WithAlpha(ShadowAlpha);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { PartnerUser: { } partner } team)
        {
            Clear();
            return;
        }
        myProgress?.Text = WithIcon(team.MyUser?.Progress ?? 0);
        partnerProgress?.Text = WithIcon(partner.Progress);
        levelWithGoalLabel?.Text = SafeSet.Format(StringConstants.Coop.GoalLevel, "goal", team.GoalName, "level", $"{team.Level}") ?? "";
        levelLabel?.Text = team.IsCompleted ? StringConstants.Coop.Completed : string.Format(StringConstants.Coop.Level, team.Level);
        int needed = team.RewardTrack.NextRequired;
        amountLabel?.Text = team.IsCompleted ? "" : $"{Icon} {string.Format(StringConstants.Coop.Amount, Math.Min(team.Progress, needed), needed)}";
        mainIconImage?.SetData(AssetManager.GetPath(team.CurrentImageId));
        progressBar?.SetDirty();
        buttonLabel?.Text = team.IsClaimable ? StringConstants.Claim : StringConstants.Build;
    }

    static string Icon => GlobalData.CoopData?.CurrencyIcon ?? "";
    static string WithIcon(int count) => $"{Icon} {count}";

    public override void Clear()
    {
        base.Clear();
        myUserProfileGroup?.Clear();
        partnerUserProfileGroup?.Clear();
        mainIconImage?.Clear();
        progressBar?.Clear();
    }
}
