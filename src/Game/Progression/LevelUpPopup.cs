namespace Hollyrest;

/// The player has reached a level, and what it brings.
public class LevelUpPopup : Panel
{
    readonly Label levelLabel = null!;
    readonly Label infoLabel = null!;
    readonly Label rewardsLabel = null!;

    LevelUpPopupData? gained;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref gained);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (gained is not { LevelTierData: var level }) return;
        levelLabel.Text = $"{level.Level}";
        infoLabel.Text = $"{StringConstants.WithAnExperienceOfOver} {TextFormat.ToExperience(level.RequiredExp)}";
        rewardsLabel.Text = string.Format(StringConstants.YouHaveEarnedShort, string.Join("   ", level.Rewards.Select(TextFormat.GetCoopRewardLabelText)));
    }
}
