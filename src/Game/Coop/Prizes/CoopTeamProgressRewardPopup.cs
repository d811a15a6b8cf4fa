namespace Hollyrest;

/// Every level of a team: how many tokens it takes, and what it brings.
public class CoopTeamProgressRewardPopup : Panel<CoopTeamData>
{
    readonly Grid container = null!;
    readonly CoopProgressRewardInfoButton coopRewardInfoButtonPrefab = null!;

    protected override void Take(CoopTeamData team)
    {
        var track = team.RewardTrack;
        var steps = Enumerable.Range(0, track.Count).Select(i => new CoopProgressRewardInfoButton.Data(
            i + 1, track.GetRequired(i), track.GetIsClaimed(i), track.GetRewards(i)?.FirstOrDefault() ?? default, team.MainColor));
        CreateUtils.Fill(container, coopRewardInfoButtonPrefab, steps);
    }

    public override void Clear()
    {
        base.Clear();
        RectTransformUtilities.DestroyChildren(container.Object.Rectangle!);
    }
}
