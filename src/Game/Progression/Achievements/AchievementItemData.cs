using Tollmere.Transactions;
using Verrow.Common.Achievements;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Something that can be achieved, and how far the player is with it; no progress as long as the server has told of none.
public sealed record AchievementItemData(AchievementCMSData CmsData, AchievementProgressDto? ProgressDto)
{
    public double CurrentAmount => ProgressDto?.CurrentMetricAmountDouble ?? 0;
    public double TargetAmount => ProgressDto?.CurrentTargetAmountDouble ?? CmsData.Target.FirstOrDefault();

    public float Progress => ShareOf(CurrentAmount);

    /// One unit earlier.
    public float PreviousProgress => ShareOf(CurrentAmount - 1);

    public bool IsClaimable => !IsFinished && (CmsData.IsOneAndDone ? ProgressDto?.IsClaimable == true : CurrentAmount >= TargetAmount);

    public bool IsCompleted => ProgressDto is not null && CurrentAmount >= TargetAmount;

    /// Every step has been claimed.
    public bool IsFinished => ProgressDto?.IsFinished == true;

    public bool HasBeenClaimedOnce => IsFinished || CurrentAmount >= ProgressDto?.PreviousTargetAmountDouble;

    /// The next one brings the reward.
    public bool IsPenultimateStep => ProgressDto is not null && Math.Abs(TargetAmount - CurrentAmount - 1) < 1e-6 && !Rewards.Exists(LineItemUtils.IsTitle);

    public bool IsReadyToClaim => IsCompleted && !IsFinished;

    public bool IsInviteType => CmsData.Type == AchievementTypes.TimedFriendInvite;
    public bool CanInvite => IsInviteType && !IsCompleted && !IsFinished;

    // ---- rewards ----

    /// What other places promise, too, is the same everywhere.
    public List<LineItem> Rewards => CmsData.Type switch
    {
        AchievementTypes.NotificationOptIn when Configs.NotifOptInDiamondRewardAmount > 0 => PushNotificationManager.GetPermissionRewards(),
        AchievementTypes.ExternalSignIn when Configs.ConnectReward is { } promised => TransactionUtilities.ToLineItems(promised),
        AchievementTypes.ContactsIntegration when Configs.SyncContactsReward is { } promised => TransactionUtilities.ToLineItems(promised),
        _ => CmsData.Rewards,
    };

    /// It is worth more for a while.
    public bool IsPromoted => CmsData.PromoStartDate > 0 && CmsData.PromoStartDate < Time.Now && Time.Now < CmsData.PromoEndDate;

    /// A promotion takes the place of what has the same number; whatever else it brings stands behind the others.
    public List<AchievementReward> GetRewards()
    {
        List<LineItem> promoted = IsPromoted ? CmsData.PromotionRewards : [];
        return
        [
            .. Rewards.Select(reward => new AchievementReward(reward, promoted.Find(other => other.id == reward.id))),
            .. promoted.Where(other => !Rewards.Exists(reward => reward.id == other.id)).Select(static other => new AchievementReward(other, default)),
        ];
    }

    // ---- time ----

    public bool IsRepeating => CmsData.RepeatsDuration > 0;

    /// It repeats, ends, or is worth more for a while.
    public bool IsTimed => IsRepeating || CmsData.End > 0 || IsPromoted;

    /// In unix seconds: when there is nothing more to be had, or less. 0 for never.
    public long EndOfTime => IsPromoted ? CmsData.PromoEndDate : IsRepeating ? ProgressDto?.ResetDay is { } reset ? Time.ToLong(reset) : 0 : CmsData.End;

    public bool IsAvailableToday => IsRepeating ? ProgressDto is not { IsAvailable: false } && EndOfTime > Time.Now : CmsData.End < 1 || EndOfTime > Time.Now;

    // ---- words ----

    public string AchievementTitle => SafeSet.Format(CmsData.PlayerDescription.Replace('<', '{').Replace('>', '}'), "target",
        TargetAmount.ToString(CmsData.Type == AchievementTypes.StarScoreReached ? "0.##" : null, TextFormat.GetCurrentCulture()));

    /// With how far the player is.
    public string TitleWithProgress => $"{AchievementTitle} ({TextFormat.ToProgressLabel(CmsData.Type, CurrentAmount, TargetAmount)})";

    public override string ToString() => $"{CmsData.Id} : {CmsData.Name}\n{CurrentAmount}/{TargetAmount} -> claimable? {IsClaimable}";

    float ShareOf(double amount) => ProgressDto is null || TargetAmount <= 0 ? 0 : (float)Math.Clamp(amount / TargetAmount, 0, 1);
}

/// What there usually is, and what there is instead for a while: nothing as long as it isn't worth more.
public readonly record struct AchievementReward(LineItem Reward, LineItem PromotionReward)
{
    public bool IsPromoted => !PromotionReward.IsDefault;

    /// What is given just now.
    public LineItem Actual => IsPromoted ? PromotionReward : Reward;
}
