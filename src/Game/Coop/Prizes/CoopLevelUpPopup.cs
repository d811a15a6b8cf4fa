namespace Hollyrest;

/// Popup for a new level of a team: its goal grows, and the player gets a reward.
public class CoopLevelUpPopup : Panel<CoopTeamData>
{
    /// Distance of the picture above the centre in portrait, in canvas units.
    const float PictureOffsetY = 222;

    /// Distances of title, level, reward and button from the top, in canvas units: around the picture (portrait), or beside it (landscape).
    static readonly float[] around = [206, 900, 1120, 1424], beside = [380, 500, 750, 1110];

    readonly SceneObject levelUpTitle = null!, congratulationsTitle = null!;
    readonly Label levelLabel = null!, goalCompleteLabel = null!;
    readonly CoopLevelUpImageLayout previousBouquet = null!, currentBouquet = null!;
    readonly CoopRewardItemLayout rewardLayout = null!;
    readonly List<Graphic> colorGraphics = [];

    /// The picture of the goal, and the light behind it.
    readonly List<Rectangle> scenes = [];
    readonly Rectangle column = null!, bouquets = null!;
    readonly List<Rectangle> parts = [];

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

    public override void Refresh()
    {
        base.Refresh();
        bool isWide = LandscapeCelebration.Arrange(Rectangle.Size, scenes, column);
        if (!isWide) scenes.ForEach(static scene => scene.AnchoredPosition = new(0, PictureOffsetY));
        // In portrait the picture grows downwards, so that it doesn't cover the title above it.
        bouquets.Pivot = new(0.5f, isWide ? 0.5f : 1);
        foreach (var (i, part) in parts.Index()) part.AnchoredPosition = new(0, -(isWide ? beside : around)[i]);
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
