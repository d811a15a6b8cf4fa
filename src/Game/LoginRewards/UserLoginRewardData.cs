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
    public int TrackId => status.Progress?.TrackId ?? 0;

    public DateTime Start => status.Start;
    public DateTime End => status.End;
    public TimeSpan TimeLeftInCycle => TimeSpan.FromSeconds(Time.GetHowManySecondsFromNow(End));

    public long NextRewardTime => Time.ToLong(status.NextRewardTime);
    public long SecondsTillNextGift => NextRewardTime - Time.Now;
    public TimeSpan NextRewardTimeSpan => TimeSpan.FromSeconds(SecondsTillNextGift);

    public bool IsClaimable => status.Claimable;
    public bool IsCompleted => RewardTrackData.IsCompleted;

    /// What today's gift adds to the progress.
    int Today => IsClaimable ? 1 : 0;

    /// Nobody asks for it twice while the first answer is on its way.
    public void Claim() => status.Claimable = false;
    public void UnClaim() => status.Claimable = true;

    public void Set(RewardTrackProgressDto? progress)
    {
        status.Progress = progress;
        RewardTrackData.Set(progress);
    }

    /// Whether a step can still be reached before all begin anew: each day brings one closer.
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
