namespace Hollyrest;

/// Popup that lists all levels of a team, with the tokens that they take and their rewards.
public class CoopTeamProgressRewardPopup : Panel<CoopTeamData>
{
    readonly ImageLoader goalImage = null!;
    readonly Grid container = null!;
    readonly CoopProgressRewardInfoButton coopRewardInfoButtonPrefab = null!;

    protected override void Take(CoopTeamData team)
    {
        goalImage.SetData(AssetManager.GetPath(team.CurrentImageId));
        var track = team.RewardTrack;
        var steps = Enumerable.Range(0, track.Count).Select(i => new CoopProgressRewardInfoButton.Data(
            i + 1, track.GetRequired(i), track.GetIsClaimed(i), track.GetRewards(i)?.FirstOrDefault() ?? default, team.MainColor));
        CreateUtils.Fill(container, coopRewardInfoButtonPrefab, steps);
    }

    public override void Clear()
    {
        base.Clear();
        goalImage.Clear();
        RectTransformUtilities.DestroyChildren(container.Object.Rectangle!);
    }
}
