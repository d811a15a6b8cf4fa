using ProtoBuf;

namespace Kinloft.Common;

/// The rewards that wait for the player to claim them.
[ProtoContract]
public class RewardInboxResponse : IVersionedResponse
{
    [ProtoMember(1)] public List<RewardInboxEntryDto>? UnclaimedRewards { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class RewardInboxEntryDto
{
    [ProtoMember(1)] public string? RewardId { get; set; }
    [ProtoMember(2)] public string? Title { get; set; }
    [ProtoMember(3)] public string? Metadata { get; set; }

    /// Feature that granted the reward.
    [ProtoMember(4)] public RewardInboxItemTypeV2? ItemType { get; set; }

    [ProtoMember(5)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(6)] public DateTime Created { get; set; }
    [ProtoMember(7)] public DateTime? Expiration { get; set; }

    /// The kind of thing that <see cref="ReferenceId"/> names.
    [ProtoMember(8)] public string? ReferenceType { get; set; }

    [ProtoMember(9)] public string? ReferenceId { get; set; }

    [ProtoMember(10)] public LedgerEntryTypeDto? LedgerEntryType { get; set; }
}

[ProtoContract]
public class AddRewardInboxRequest : Request
{
    [ProtoMember(1)] public RewardInboxEntryDto? Entry { get; set; }
}

[ProtoContract]
public class RewardInboxAddedEvent : IDomainEvent
{
    public int UserId { get; set; }
    public RewardInboxEntryDto? RewardInboxEntry { get; set; }

    public static RewardInboxAddedEvent Create(int userId, RewardInboxEntryDto entry) => new() { UserId = userId, RewardInboxEntry = entry };
}
