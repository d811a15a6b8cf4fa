using Verrow.Common.LoginRewards;

namespace Hollyrest;

/// One of the tracks on which coming back is rewarded, as the server knows it. The server alone decides when there is something to claim.
public sealed class UserLoginRewardData
{
    readonly UserLoginRewardsDto status;

    public UserLoginRewardData(UserLoginRewardsDto status, RewardTrackCMSData? row)
    {
        this.status = status;
        RewardTrackData.Set(row);
        RewardTrackData.Set(status.Progress);
    }

    public RewardTrackData RewardTrackData { get; } = new();
    public bool IsClaimable => status.Claimable;
    public long NextRewardTime => Time.ToLong(status.NextRewardTime);
    public long SecondsTillNextGift => NextRewardTime - Time.Now;

    /// Null once all have been claimed.
    public LoginRewardItemData? NextReward => RewardTrackData is { IsCompleted: false, NextRewardIndex: var next } track ? new(track.GetRequired(next), track.GetRewards(next) ?? [], IsComplete: false) : null;
}
