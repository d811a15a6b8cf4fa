using ProtoBuf;

namespace Kinloft.Common;

/// The inbox as older clients read it.
[ProtoContract]
public class UnclaimedRewardsResponse : IVersionedResponse
{
    [ProtoMember(1)] public List<RewardInboxEntryModel>? UnclaimedRewards { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class RewardInboxEntryModel
{
    [ProtoMember(1)] public string? RewardId { get; set; }
    [ProtoMember(2)] public string? Title { get; set; }
    [ProtoMember(3)] public string? Metadata { get; set; }
    [ProtoMember(5)] public List<RewardModel>? Rewards { get; set; }
    [ProtoMember(6)] public DateTime Created { get; set; }
    [ProtoMember(7)] public DateTime? Expiration { get; set; }
    [ProtoMember(8)] public string? ReferenceType { get; set; }
    [ProtoMember(9)] public string? ReferenceId { get; set; }
}
