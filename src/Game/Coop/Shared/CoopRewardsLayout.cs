namespace Hollyrest;

/// The rewards of the grand prize side by side, without a title that the player already owns.
public class CoopRewardsLayout : Layout<CoopCMSData>
{
    readonly Row rewardsContainer = null!;
    readonly CoopRewardItemLayout rewardPrefab = null!;

    public IEnumerable<CoopRewardItemLayout> Rewards =>
        rewardsContainer.Object.Children.Select(static one => one.Get<CoopRewardItemLayout>()).OfType<CoopRewardItemLayout>();

    protected override void Take(CoopCMSData row) => CreateUtils.Fill(rewardsContainer, rewardPrefab,
        row.GrandPrize.Where(static prize => !prize.IsTitle() || Engine.Get<CoopManager>()?.HasOldTitle != true));

    public override void Clear()
    {
        base.Clear();
        foreach (var reward in Rewards.ToList()) reward.Object.DestroyNow();
    }
}
