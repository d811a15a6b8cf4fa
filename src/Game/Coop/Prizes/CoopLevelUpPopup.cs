namespace Hollyrest;

/// A team has reached a level: what it grows becomes larger, and brings something.
public class CoopLevelUpPopup : Panel<CoopTeamData>
{
    readonly SceneObject levelUpTitle = null!, congratulationsTitle = null!;
    readonly Label levelLabel = null!, goalCompleteLabel = null!;
    readonly CoopLevelUpImageLayout previousBouquet = null!, currentBouquet = null!;
    readonly CoopRewardItemLayout rewardLayout = null!;
    readonly List<Graphic> colorGraphics = [];

    protected override void Take(CoopTeamData team)
    {
        foreach (var graphic in colorGraphics) graphic.Color = team.MainColor;
        if (team.Level > 0)
        {
            previousBouquet.SetData(GetImage(team.Level - 1));
            currentBouquet.SetData(GetImage(team.Level));
        }
        if (team.RewardTrack.GetRewards(Math.Max(0, team.RewardTrack.PreviousRewardIndex)) is [var reward, ..]) rewardLayout.SetData(reward);
        bool isLast = team.Level == team.MaxLevel;
        levelLabel.Text = string.Format(StringConstants.Coop.Level, team.Level);
        goalCompleteLabel.Text = string.Format(StringConstants.Coop.GoalCompletedExclamation, team.GoalName);
        goalCompleteLabel.SetActive(isLast);
        levelUpTitle.ActiveSelf = !isLast;
        congratulationsTitle.ActiveSelf = isLast;
        Get<CoopLevelUpAnimation>()!.Initialize(team.Level);
    }

    string? GetImage(int level) => AssetManager.GetPath(Shown!.ImageIds.ElementAtOrDefault(Math.Min(level, Shown.ImageIds.Count - 1)));

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.OnCoopLevelUpPopupClosed);
    }

    public override void Clear()
    {
        base.Clear();
        previousBouquet.Clear();
        currentBouquet.Clear();
        rewardLayout.Clear();
    }
}
