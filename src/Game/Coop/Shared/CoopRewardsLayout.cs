namespace Hollyrest;

/// The grand prize, side by side.
public class CoopRewardsLayout : Layout<CoopCMSData>
{
    readonly Row rewardsContainer = null!;
    readonly CoopRewardItemLayout rewardPrefab = null!;

    public IEnumerable<CoopRewardItemLayout> Rewards =>
        rewardsContainer.Object.Children.Select(static one => one.Get<CoopRewardItemLayout>()).OfType<CoopRewardItemLayout>();

    protected override void Take(CoopCMSData row) => CreateUtils.Fill(rewardsContainer, rewardPrefab, row.GrandPrize);

    public override void Clear()
    {
        base.Clear();
        foreach (var reward in Rewards.ToList()) reward.Object.DestroyNow();
    }
}
