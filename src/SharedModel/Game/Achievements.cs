using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;
using Verrow.Common.Inventory;

namespace Verrow.Common.Achievements;

public static class AchievementEnums
{
    public enum AchievementTypes
    {
        SubmitChallenge,
        DailyGiftCollections,
        ChallengeResultsScore,
        ItemsPlacedSubmittedChallenge,
        NotificationOptIn,
        ExternalSignIn,
        VotingRoundsCompleted,
        StarScoreReached,
        IapCompletion,
        ContactsIntegration,
        PlantsGrown,
        TimedFriendInvite,
        FriendsAdded,
        Unknown,
    }

    public enum AchievementTypeOptions
    {
        ChallengeType,
        Score,
        ItemCategory,
        ItemType,
        ChallengeClimate,
        MinimumIapCost,
    }

    public enum AchievementIntervalTypes
    {
        Continuous,
        OneAndDone,
    }
}

[ProtoContract]
public class AchievementsProgressResponse
{
    /// By achievement id.
    [ProtoMember(1)] public Dictionary<string, AchievementProgressDto>? ProgressStatus { get; set; }
}

/// A player's progress on one achievement. The amounts are sent both as integers and as doubles; the game reads the doubles.
[ProtoContract]
public class AchievementProgressDto
{
    [ProtoMember(1)] public string? AchievementId { get; set; }
    [ProtoMember(2)] public int CurrentMetricAmount { get; set; }
    [ProtoMember(3)] public int CurrentTargetAmount { get; set; }
    [ProtoMember(4)] public int? PreviousTargetAmount { get; set; }
    [ProtoMember(5)] public bool IsClaimable { get; set; }
    [ProtoMember(6)] public double CurrentMetricAmountDouble { get; set; }
    [ProtoMember(7)] public double CurrentTargetAmountDouble { get; set; }
    [ProtoMember(8)] public double? PreviousTargetAmountDouble { get; set; }

    /// Whether the rewards of all steps have been claimed.
    [ProtoMember(9)] public bool IsFinished { get; set; }

    [ProtoMember(10)] public DateTime? ResetDay { get; set; }

    /// A repeating achievement can be worked on today.
    [ProtoMember(11)] public bool IsAvailable { get; set; }
}

[ProtoContract]
public class AchievementRewardsRequest : Request
{
    [ProtoMember(1)] public string? AchievementId { get; set; }
    [ProtoMember(2)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(3)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}

[ProtoContract]
public class AchievementRewardsResponse
{
    [ProtoMember(1)] public string? AchievementId { get; set; }
    [ProtoMember(2)] public List<GrantedLineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(3)] public VerrowInventoryResponse? InventoryStatus { get; set; }
    [ProtoMember(4)] public AchievementProgressDto? ProgressStatus { get; set; }
}

/// Pushed when the server has counted progress on achievements. All maps have achievement ids as keys.
[ProtoContract, ServerEventData]
public class AchievementProgressEvent
{
    [ProtoMember(1)] public int UserId { get; set; }

    /// Amounts that this event adds.
    [ProtoMember(2)] public Dictionary<string, int>? Progress { get; set; }

    [ProtoMember(3)] public Dictionary<string, int>? TotalMetricAmounts { get; set; }
    [ProtoMember(4)] public Dictionary<string, AchievementProgressDto>? ProgressStatus { get; set; }
    [ProtoMember(5)] public Dictionary<string, double>? ProgressDouble { get; set; }
    [ProtoMember(6)] public Dictionary<string, double>? TotalMetricAmountsDouble { get; set; }
}
