using Tollmere.Transactions;
using Verrow.Common.LoginRewards;

namespace Hollyrest;

/// A reward track and the player's progress in it. Each step requires an amount of progress and has a reward; rewards are claimed in order.
public sealed class RewardTrackData
{
    public RewardTrackCMSData? CMSData { get; private set; }
    public RewardTrackProgressDto? ProgressData { get; private set; }

    public int Id => CMSData?.Id ?? 0;
    public int Count => CMSData?.Count ?? 0;
    public List<int> Required => CMSData?.Required ?? [];
    public int MaxRequiredValue => GetRequired(Count - 1);

    public int Progress => ProgressData?.Progress ?? 0;

    /// Index of the next reward to claim, and therefore also the number of claimed ones.
    public int NextRewardIndex => ProgressData?.NextReward ?? 0;
    public int PreviousRewardIndex => NextRewardIndex - 1;

    /// -1 when everything was claimed.
    public int NextRequired => IsCompleted ? -1 : GetRequired(NextRewardIndex);
    public int PreviousRequired => GetRequired(PreviousRewardIndex);

    public bool IsCompleted => NextRewardIndex >= Count;
    public bool IsClaimable => GetClaimableCount() > 0;

    public void Set(RewardTrackCMSData? cmsData) => CMSData = cmsData;
    public void Set(RewardTrackProgressDto? progress) => ProgressData = progress;

    /// 0 if there is no such step.
    public int GetRequired(int i) => CMSData?.Required.ElementAtOrDefault(i) ?? 0;
    public List<LineItem>? GetRewards(int i) => CMSData?.Rewards[i];

    public bool GetIsClaimed(int index) => index < NextRewardIndex;
    public bool GetIsProgressAchieved(int index) => Progress >= GetRequired(index);
    public bool GetIsLocked(int index) => !GetIsProgressAchieved(index);
    public bool GetIsTierClaimable(int index) => index == NextRewardIndex && GetIsProgressAchieved(index);

    /// Indices of all steps that can be claimed now, in order.
    public List<int> GetAllClaimable() => [.. Enumerable.Range(NextRewardIndex, Math.Max(0, Count - NextRewardIndex)).TakeWhile(GetIsProgressAchieved)];
    public int GetClaimableCount() => GetAllClaimable().Count;

    /// Index of the next step to reach; -1 after the last one.
    public int NextStep => Required.FindIndex(required => required > Progress);

    /// Index of the first step to show where only some fit, so that the next one to reach is visible.
    public int GetFirstVisible(int visibleCount) => Math.Max(0, (NextStep < 0 ? Count - 1 : NextStep) - visibleCount + 1);

    /// How far the progress leads from the last reached step to the next one, from 0 to 1; 1 after the last step.
    public float GetPercentToNext(int progress)
    {
        int next = Required.FindIndex(required => progress < required), from = GetRequired(next - 1);
        return next < 0 ? 1 : (float)(progress - from) / (GetRequired(next) - from);
    }
}
