using Verrow.Common.LoginRewards;

namespace Hollyrest;

/// The player's progress on a track of login rewards, daily or monthly. Only the server decides when a reward can be claimed.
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
    public int TrackId => status.Progress?.TrackId ?? 0;

    public DateTime Start => status.Start;
    public DateTime End => status.End;
    public TimeSpan TimeLeftInCycle => TimeSpan.FromSeconds(Time.GetHowManySecondsFromNow(End));

    public long NextRewardTime => Time.ToLong(status.NextRewardTime);
    public long SecondsTillNextGift => NextRewardTime - Time.Now;
    public TimeSpan NextRewardTimeSpan => TimeSpan.FromSeconds(SecondsTillNextGift);

    public bool IsClaimable => status.Claimable;
    public bool IsCompleted => RewardTrackData.IsCompleted;

    /// Progress that today's gift will add: 1 until it has been claimed.
    int Today => IsClaimable ? 1 : 0;

    /// Marks the reward as claimed before the server has answered, so that it isn't requested twice. UnClaim reverts that after a failure.
    public void Claim() => status.Claimable = false;
    public void UnClaim() => status.Claimable = true;

    public void Set(RewardTrackProgressDto? progress)
    {
        status.Progress = progress;
        RewardTrackData.Set(progress);
    }

    /// Whether a step can still be reached before the cycle ends, with one step a day.
    public bool CanReach(int required) => TimeLeftInCycle.Days >= required - RewardTrackData.Progress - Today;

    public bool IsTomorrow(int required) => required == RewardTrackData.Progress + Today + 1;

    /// Null once all have been claimed.
    public LoginRewardItemData? NextReward => RewardTrackData is { IsCompleted: false, NextRewardIndex: var next } ? GetItem(next) : null;

    public IEnumerable<LoginRewardItemData> Items => Enumerable.Range(0, RewardTrackData.Count).Select(GetItem);

    LoginRewardItemData GetItem(int index)
    {
        int required = RewardTrackData.GetRequired(index);
        return new(required, RewardTrackData.GetRewards(index) ?? [], RewardTrackData.GetIsClaimed(index))
        {
            Index = index, IsLast = index == RewardTrackData.Count - 1,
            IsTomorrow = IsTomorrow(required) && !IsClaimable && CanReach(required), IsReachable = CanReach(required),
        };
    }
}
