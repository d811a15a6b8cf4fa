using Tollmere.Transactions;
using Verrow.Common.Achievements;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// An achievement and the player's progress in it. ProgressDto is null until the server has sent any.
public sealed record AchievementItemData(AchievementCMSData CmsData, AchievementProgressDto? ProgressDto)
{
    public double CurrentAmount => ProgressDto?.CurrentMetricAmountDouble ?? 0;
    public double TargetAmount => ProgressDto?.CurrentTargetAmountDouble ?? CmsData.Target.FirstOrDefault();

    public float Progress => GetFraction(CurrentAmount);

    /// Progress without the last counted unit; the progress ring fills from here.
    public float PreviousProgress => GetFraction(CurrentAmount - 1);

    public bool IsClaimable => !IsFinished && (CmsData.IsOneAndDone ? ProgressDto?.IsClaimable == true : CurrentAmount >= TargetAmount);

    public bool IsCompleted => ProgressDto is not null && CurrentAmount >= TargetAmount;

    /// Every step has been claimed.
    public bool IsFinished => ProgressDto?.IsFinished == true;

    public bool HasBeenClaimedOnce => IsFinished || CurrentAmount >= ProgressDto?.PreviousTargetAmountDouble;

    /// Whether one more unit earns the reward. Always false if that is a title.
    public bool IsPenultimateStep => ProgressDto is not null && Math.Abs(TargetAmount - CurrentAmount - 1) < 1e-6 && !Rewards.Exists(LineItemUtils.IsTitle);

    public bool IsReadyToClaim => IsCompleted && !IsFinished;

    public bool IsInviteType => CmsData.Type == AchievementTypes.TimedFriendInvite;
    public bool CanInvite => IsInviteType && !IsCompleted && !IsFinished;

    // ---- rewards ----

    /// Rewards that the game also announces elsewhere come from the remote config, so that all places show the same amount.
    public List<LineItem> Rewards => CmsData.Type switch
    {
        AchievementTypes.NotificationOptIn when Configs.NotifOptInDiamondRewardAmount > 0 => PushNotificationManager.GetPermissionRewards(),
        AchievementTypes.ExternalSignIn when Configs.ConnectReward is { } promised => TransactionUtilities.ToLineItems(promised),
        AchievementTypes.ContactsIntegration when Configs.SyncContactsReward is { } promised => TransactionUtilities.ToLineItems(promised),
        _ => CmsData.Rewards,
    };

    public bool IsPromoted => CmsData.PromoStartDate > 0 && CmsData.PromoStartDate < Time.Now && Time.Now < CmsData.PromoEndDate;

    /// Each reward, paired with the promotion reward of the same id, which replaces it. Promotion rewards without a counterpart follow at the end.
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

    public bool IsTimed => IsRepeating || CmsData.End > 0 || IsPromoted;

    /// Unix time in seconds at which the promotion ends, or else the achievement restarts or expires; 0 for never.
    public long Deadline => IsPromoted ? CmsData.PromoEndDate : IsRepeating ? ProgressDto?.ResetDay is { } reset ? Time.ToLong(reset) : 0 : CmsData.End;

    public bool IsAvailableToday => IsRepeating ? ProgressDto is not { IsAvailable: false } && Deadline > Time.Now : CmsData.End < 1 || Deadline > Time.Now;

    // ---- texts ----

    public string AchievementTitle => SafeSet.Format(CmsData.PlayerDescription.Replace('<', '{').Replace('>', '}'), "target",
        TargetAmount.ToString(CmsData.Type == AchievementTypes.StarScoreReached ? "0.##" : null, TextFormat.GetCurrentCulture()));

    public string TitleWithProgress => $"{AchievementTitle} ({TextFormat.ToProgressLabel(CmsData.Type, CurrentAmount, TargetAmount)})";

    public override string ToString() => $"{CmsData.Id} : {CmsData.Name}\n{CurrentAmount}/{TargetAmount} -> claimable? {IsClaimable}";

    float GetFraction(double amount) => ProgressDto is null || TargetAmount <= 0 ? 0 : (float)Math.Clamp(amount / TargetAmount, 0, 1);
}

/// A reward of an achievement, and the one that replaces it during a promotion. Without a promotion, PromotionReward is the default value.
public readonly record struct AchievementReward(LineItem Reward, LineItem PromotionReward)
{
    public bool IsPromoted => !PromotionReward.IsDefault;

    /// The reward that a claim grants at the moment.
    public LineItem GrantedReward => IsPromoted ? PromotionReward : Reward;
}
