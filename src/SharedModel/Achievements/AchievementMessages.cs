using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class AchievementGetResponse
{
    [ProtoMember(1)] public Dictionary<AchievementScope, Dictionary<AchievementType, List<AchievementWithProgress>>> Achievements { get; set; } = [];
    [ProtoMember(2)] public UserAchievementsV4Dto? UserAchievements { get; set; }
    [ProtoMember(3)] public DailyAchievementReward? DailyAchievementReward { get; set; }
    [ProtoMember(4)] public bool UserReceivedDailyAchievementReward { get; set; }
    [ProtoMember(5)] public List<GrantedLineItemAdjustmentDto>? RewardsReceived { get; set; }
    [ProtoMember(6)] public List<GrantedLineItemAdjustmentDto>? DailyRewardsReceived { get; set; }
    [ProtoMember(7)] public List<LineItemAdjustmentDto>? DailyAchievementRewards { get; set; }
    [ProtoMember(8)] public bool CompletedAllDailyAchievements { get; set; }
}

/// One player's progress in all achievements. Progress and Complete are keyed by achievement id.
[ProtoContract]
public class UserAchievementsV4Dto
{
    [ProtoMember(1)] public int UserId { get; set; }

    /// All stars that the player has earned from achievements.
    [ProtoMember(2)] public int Stars { get; set; }

    [ProtoMember(3)] public Dictionary<int, int>? Progress { get; set; }
    [ProtoMember(4)] public Dictionary<AchievementType, int>? Pass { get; set; }

    /// Completion time of each achievement.
    [ProtoMember(5)] public Dictionary<int, DateTime>? Complete { get; set; }

    [ProtoMember(6)] public int Version { get; set; }

    [ProtoMember(7)] public int StarsInInventory { get; set; }

    [ProtoMember(8)] public int TotalStarsPossible { get; set; }

    [ProtoMember(9)] public int MetaAchievementProgressPercentage { get; set; }

    public int TotalStarsEarned => Stars;
}

[ProtoContract]
public class DailyAchievementReward
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
}

[ProtoContract]
public class AchievementManifestResponse
{
    [ProtoMember(1)] public List<Achievement>? Achievements { get; set; }
}

[ProtoContract]
public class AchievementManifestResponseV2 : IVersionedResponse
{
    [ProtoMember(1)] public List<Achievement>? Achievements { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class AchievementProgressResponse
{
    [ProtoMember(1)] public Dictionary<int, AchievementProgressDto> Progress { get; set; } = [];
    [ProtoMember(2)] public UserAchievementsV4Dto? UserAchievements { get; set; }
}

[ProtoContract]
public class AchievementUpdateRequest : Request
{
    [ProtoMember(1)] public Dictionary<int, int>? Progress { get; set; }
}

/// Claims the achievements with these ids.
[ProtoContract]
public class AchievementCompleteRequest : Request
{
    [ProtoMember(1)] public List<int>? Ids { get; set; }
}
