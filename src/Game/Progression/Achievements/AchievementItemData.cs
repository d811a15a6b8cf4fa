using System.Globalization;
using Verrow.Common.Achievements;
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

    public bool IsClaimable => CmsData.IsOneAndDone ? ProgressDto?.IsClaimable == true : CurrentAmount >= TargetAmount;

    public bool IsCompleted => ProgressDto is not null && CurrentAmount >= TargetAmount;

    /// Every step has been claimed.
    public bool IsFinished => ProgressDto?.IsFinished == true;

    /// It repeats, ends, or is worth more for a while.
    public bool IsTimed => CmsData.RepeatsDuration > 0 || CmsData.End > 0 || CmsData.PromoStartDate > 0 && CmsData.PromoStartDate < Time.Now && Time.Now < CmsData.PromoEndDate;

    public string AchievementTitle => SafeSet.Format(CmsData.PlayerDescription.Replace('<', '{').Replace('>', '}'), "target",
        TargetAmount.ToString(CmsData.Type == AchievementTypes.StarScoreReached ? "0.##" : null, CultureInfo.CurrentCulture));

    float ShareOf(double amount) => ProgressDto is null || TargetAmount <= 0 ? 0 : (float)Math.Clamp(amount / TargetAmount, 0, 1);
}
