using Kinloft.Common.PrizeBoxes;
using ProtoBuf;

namespace Kinloft.Common.RecurringChallenges;

[ProtoContract]
public class RecurringChallengesResponse
{
    [ProtoMember(1)] public List<RecurringChallengeDto>? Challenges { get; set; }
    [ProtoMember(2)] public DateTime CurrentTime { get; set; }
}

[ProtoContract]
public class RecurringChallengeResponse
{
    [ProtoMember(1)] public RecurringChallengeDto? Challenge { get; set; }
    [ProtoMember(2)] public DateTime CurrentTime { get; set; }
}

/// A goal that begins anew with every period.
[ProtoContract]
public class RecurringChallengeDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public DateTime PeriodStartDate { get; set; }
    [ProtoMember(3)] public DateTime PeriodEndDate { get; set; }
    [ProtoMember(4)] public DateTime? WarningDate { get; set; }
    [ProtoMember(5)] public int CurrentScore { get; set; }
    [ProtoMember(6)] public int Goal { get; set; }
    [ProtoMember(7)] public RecurringChallengeFeaturedItemDto? FeaturedItem { get; set; }
    [ProtoMember(8)] public List<RecurringChallengeMilestoneDto>? Milestones { get; set; }
    [ProtoMember(9)] public string? GoalTitle { get; set; }
    [ProtoMember(10)] public string? GoalMessage { get; set; }
}

[ProtoContract]
public class RecurringChallengeFeaturedItemDto
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
}

[ProtoContract]
public class RecurringChallengeMilestoneDto
{
    [ProtoMember(1)] public int Score { get; set; }
    [ProtoMember(2)] public string? PrizeBoxTypeId { get; set; }
    [ProtoMember(3)] public string? PrizeBoxId { get; set; }
}

[ProtoContract]
public class RecurringChallengePallionsResponse
{
    [ProtoMember(1)] public List<RecurringChallengePallionDto>? Pallions { get; set; }
}

[ProtoContract]
public class RecurringChallengePallionDto
{
    [ProtoMember(1)] public UserInfo? User { get; set; }
    [ProtoMember(2)] public int Progress { get; set; }
}

[ProtoContract, ServerEventData]
public class RecurringChallengeProgressEvent
{
    [ProtoMember(1)] public int OldProgress { get; set; }
    [ProtoMember(2)] public int NewProgress { get; set; }
}

[ProtoContract, ServerEventData]
public class RecurringChallengeRewardClaimed
{
    [ProtoMember(1)] public PrizeBoxDto? PrizeBox { get; set; }
    [ProtoMember(2)] public int RecurringChallengeId { get; set; }
    [ProtoMember(3)] public int MilestoneScore { get; set; }
    [ProtoMember(4)] public int UserScore { get; set; }
    [ProtoMember(5)] public int LastUserScore { get; set; }
}
