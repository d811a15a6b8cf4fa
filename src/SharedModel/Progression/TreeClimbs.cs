using Kinloft.Common.Modules.TreeClimb;
using ProtoBuf;

namespace Kinloft.Common.TreeClimb;

[ProtoContract]
public class TreeClimbDto : ITreeClimbDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public DateTime StartDate { get; set; }
    [ProtoMember(3)] public DateTime EndDate { get; set; }
    [ProtoMember(4)] public DateTime? WarningDate { get; set; }
    [ProtoMember(5)] public DateTime? GracePeriodEndDate { get; set; }
    [ProtoMember(6)] public DateTime? NextEntryDate { get; set; }
    [ProtoMember(7)] public LineItemAdjustmentDto? EntryCost { get; set; }
    [ProtoMember(8)] public int CurrentScore { get; set; }

    /// Score up to which the player has seen the progress.
    [ProtoMember(9)] public int AcknowledgedScore { get; set; }

    [ProtoMember(10)] public int Goal { get; set; }
    [ProtoMember(11)] public List<LineItemAdjustmentDto>? CompletionRewards { get; set; }
    [ProtoMember(12)] public bool Complete { get; set; }
    [ProtoMember(13)] public List<TreeClimbFixedRewardDto>? FixedRewards { get; set; }
    [ProtoMember(14)] public List<TreeClimbTimedRewardDto>? TimedRewards { get; set; }
    [ProtoMember(15)] public string? Name { get; set; }
    [ProtoMember(16)] public int LossThreshold { get; set; }
    [ProtoMember(17)] public LossConsequenceType LossConsequence { get; set; }
    [ProtoMember(18)] public int Losses { get; set; }
    [ProtoMember(19)] public int WinStreak { get; set; }
}

[ProtoContract]
public class TreeClimbFixedRewardDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public int Score { get; set; }
    [ProtoMember(3)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(4)] public bool Claimed { get; set; }
}

[ProtoContract]
public class TreeClimbTimedRewardDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public int Score { get; set; }
    [ProtoMember(3)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(4)] public bool Claimed { get; set; }
    [ProtoMember(5)] public DateTime? Expiration { get; set; }
    [ProtoMember(6)] public DateTime? ClaimedAt { get; set; }
    [ProtoMember(7)] public DateTime? ActivationTime { get; set; }

    public bool IsClaimed => Claimed || ClaimedAt is not null;
}

[ProtoContract]
public class TreeClimbRewardResponse
{
    [ProtoMember(1)] public List<GrantedLineItemAdjustmentDto>? Rewards { get; set; }
}

/// Common interface for tree climbs, so that games can use their own type.
public interface ITreeClimbDto
{
    string? Key { get; set; }
    DateTime StartDate { get; set; }
    DateTime EndDate { get; set; }
    DateTime? WarningDate { get; set; }
    DateTime? GracePeriodEndDate { get; set; }
    DateTime? NextEntryDate { get; set; }
    LineItemAdjustmentDto? EntryCost { get; set; }
    int CurrentScore { get; set; }
    int WinStreak { get; set; }
    int AcknowledgedScore { get; set; }
    int Goal { get; set; }
    int LossThreshold { get; set; }
    LossConsequenceType LossConsequence { get; set; }
    int Losses { get; set; }
    List<LineItemAdjustmentDto>? CompletionRewards { get; set; }
    bool Complete { get; set; }
    List<TreeClimbFixedRewardDto>? FixedRewards { get; set; }
    List<TreeClimbTimedRewardDto>? TimedRewards { get; set; }
    string? Name { get; set; }
}

[ProtoContract]
public class TreeClimbResponse<T> where T : ITreeClimbDto
{
    [ProtoMember(1)] public List<T> Trees { get; set; } = [];
}

[ProtoContract]
public class TreeClimbAcknowledgeResponse<T> where T : ITreeClimbDto
{
    [ProtoMember(1)] public T? Tree { get; set; }
    [ProtoMember(2)] public int LastAcknowledgedScore { get; set; }
}
