using ProtoBuf;

namespace Kinloft.Common;

/// A goal measured on a metric.
[ProtoContract]
public class Achievement
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Title { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public AchievementType Type { get; set; }
    [ProtoMember(5)] public AchievementScope Scope { get; set; }
    [ProtoMember(6)] public AchievementTrackingMethod TrackingMethod { get; set; }
    [ProtoMember(7)] public AchievementIncrementMode IncrementMode { get; set; }
    [ProtoMember(8)] public string? Metric { get; set; }

    /// The value that completes the achievement.
    [ProtoMember(9)] public int MetricQuantity { get; set; }

    [ProtoMember(10)] public bool ShowProgress { get; set; }
    [ProtoMember(11)] public int Order { get; set; }
    [ProtoMember(12)] public DateTime? DailyAchievementDate { get; set; }

    /// The achievement's place within its day.
    [ProtoMember(13)] public int? DailyAchievementSequence { get; set; }

    [ProtoMember(14)] public List<AchievementReward>? AchievementRewards { get; set; }
    [ProtoMember(15)] public string? Metadata { get; set; }
    [ProtoMember(16)] public DateTime? StartDate { get; set; }
    [ProtoMember(17)] public DateTime? EndDate { get; set; }
    [ProtoMember(18)] public int TimeStamp { get; set; }
}

[ProtoContract]
public class AchievementDto : Achievement
{
    [ProtoMember(19)] public bool IsShowable { get; set; }
}

[ProtoContract]
public class AchievementReward
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long? Quantity { get; set; }
    [ProtoMember(4)] public CommodityItemType ItemType { get; set; }
}

public enum AchievementType
{
    Goal = 1,
    MetaAchievement = 2,
    AldervaneAchievement = 3,
    Level = 4,
    Tutorial = 5,
}

public enum AchievementScope
{
    Default = 1,
    Daily = 2,
    Seasonal = 3,
    Event = 4,
    External = 5,
}

/// Who measures the metric.
public enum AchievementTrackingMethod
{
    None = 1,
    ClientTracksPerGame = 2,
    ClientTracksCrossGame = 3,
    ServerTracks = 4,
    ServerDetectsAndTracks = 5,
}

/// Whether a report adds to the progress or replaces it.
public enum AchievementIncrementMode
{
    Increment,
    Set,
}

public enum AchievementRewardType
{
    Star = 1,
    Commodity = 2,
}
