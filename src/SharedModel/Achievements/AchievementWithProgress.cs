using ProtoBuf;

namespace Kinloft.Common;

/// An achievement and how far one player has come with it.
[ProtoContract]
public class AchievementWithProgress : Achievement
{
    const string Stars = "Stars";

    [ProtoMember(101)] public long MetricProgress { get; set; }
    [ProtoMember(102)] public AchievementStatus Status { get; set; }
    [ProtoMember(103)] public DateTime? ValidTo { get; set; }

    public long? RewardQuantity => FirstReward?.Quantity;
    public string? RewardCommodityKey => FirstReward?.CommodityKey;

    public int? RewardType => FirstReward is { } reward
        ? (int)(reward.CommodityKey == Stars ? AchievementRewardType.Star : AchievementRewardType.Commodity)
        : null;

    AchievementReward? FirstReward => AchievementRewards?.FirstOrDefault();

    /// Copies an achievement. The copy shares the list of rewards with the original.
    public static AchievementWithProgress Create(
        Achievement achievement, long metricProgress = 0, AchievementStatus status = AchievementStatus.Incomplete, DateTime? validTo = null) => new()
        {
            Id = achievement.Id,
            Title = achievement.Title,
            Description = achievement.Description,
            Type = achievement.Type,
            Scope = achievement.Scope,
            TrackingMethod = achievement.TrackingMethod,
            IncrementMode = achievement.IncrementMode,
            Metric = achievement.Metric,
            MetricQuantity = achievement.MetricQuantity,
            ShowProgress = achievement.ShowProgress,
            Order = achievement.Order,
            DailyAchievementDate = achievement.DailyAchievementDate,
            DailyAchievementSequence = achievement.DailyAchievementSequence,
            AchievementRewards = achievement.AchievementRewards,
            Metadata = achievement.Metadata,
            StartDate = achievement.StartDate,
            EndDate = achievement.EndDate,
            MetricProgress = metricProgress,
            Status = status,
            ValidTo = validTo,
        };

    public AchievementProgressDto ToDto() => new() { Id = Id, MetricProgress = MetricProgress, Status = Status, ValidTo = ValidTo };
}

[ProtoContract]
public class AchievementProgressDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public long MetricProgress { get; set; }
    [ProtoMember(3)] public AchievementStatus Status { get; set; }
    [ProtoMember(4)] public DateTime? ValidTo { get; set; }
}

public enum AchievementStatus
{
    Incomplete = 0,
    ReadyForCompletion = 1,
    Complete = 2,
    Unavailable = 3,
    ClientMarkedReadyForCompletion = 15,
}
