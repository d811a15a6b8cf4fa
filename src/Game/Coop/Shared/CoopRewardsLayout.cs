namespace Hollyrest;

/// The grand prize, side by side.
public class CoopRewardsLayout : Layout
{
    readonly Row rewardsContainer = null!;
    readonly CoopRewardItemLayout rewardPrefab = null!;

    public IEnumerable<CoopRewardItemLayout> Rewards => rewardsContainer.Object.Children.Select(static one => one.Get<CoopRewardItemLayout>()).OfType<CoopRewardItemLayout>();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is CoopCMSData row) CreateUtils.Fill(rewardsContainer, rewardPrefab, row.GrandPrize);
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var reward in Rewards.ToList()) reward.Object.DestroyNow();
    }
}
