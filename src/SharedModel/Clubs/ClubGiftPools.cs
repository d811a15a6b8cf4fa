using ProtoBuf;

namespace Kinloft.Common;

/// The gifts that a member can open for the whole club.
[ProtoContract]
public class ClubGiftPoolManifestResponse : IVersionedResponse
{
    [ProtoMember(1)] public List<ClubGiftPoolDto>? GiftPools { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class ClubGiftPoolDto
{
    [ProtoMember(1)] public string? GiftPoolId { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public List<GiftPoolItemDto>? GiftPool { get; set; }
}

[ProtoContract]
public class GiftPoolItemDto
{
    [ProtoMember(1)] public LineItemAdjustmentDto? Gift { get; set; }
    [ProtoMember(2)] public int QuantityAvailable { get; set; }
}

[ProtoContract]
public class ClubGiftPoolActivationsResponse
{
    [ProtoMember(1)] public List<ClubGiftPoolActivationDto>? ActivatedGiftPool { get; set; }
}

/// A pool that a member has opened.
[ProtoContract]
public class ClubGiftPoolActivationDto
{
    [ProtoMember(1)] public string? ActivationId { get; set; }
    [ProtoMember(2)] public string? GiftPoolId { get; set; }
    [ProtoMember(3)] public int OwnerUserId { get; set; }
    [ProtoMember(4)] public List<ActivatedGiftPoolItemDto>? ActivatedGiftPool { get; set; }
    [ProtoMember(5)] public DateTime ActivationTime { get; set; }
}

/// One gift, for whoever claims it first.
[ProtoContract]
public class ActivatedGiftPoolItemDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public LineItemAdjustmentDto? Gift { get; set; }
    [ProtoMember(3)] public int? ClaimedUserId { get; set; }
    [ProtoMember(4)] public DateTime? ClaimTime { get; set; }
}

[ProtoContract]
public class ClubGiftPoolClaimResponse
{
    [ProtoMember(1)] public LineItemAdjustmentDto? ClaimedGift { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? InventoryTransactionResponse { get; set; }
}

[ProtoContract]
[ServerEventData]
public class ClubGiftPoolActivatedEvent : IDomainEvent
{
    [ProtoMember(1)] public string? ActivationId { get; set; }
    [ProtoMember(2)] public string? GiftPoolId { get; set; }
    [ProtoMember(3)] public int OwnerUserId { get; set; }
    [ProtoMember(4)] public string? ClubId { get; set; }
}

[ProtoContract]
[ServerEventData]
public class ClubGiftPoolItemClaimedEvent : IDomainEvent
{
    [ProtoMember(1)] public string? ActivationId { get; set; }
    [ProtoMember(2)] public string? GiftPoolId { get; set; }
    [ProtoMember(3)] public int OwnerUserId { get; set; }
    [ProtoMember(4)] public int ClaimedUserId { get; set; }
    [ProtoMember(5)] public string? ClubId { get; set; }
    [ProtoMember(6)] public string? ActivatedGiftPoolItemId { get; set; }
    [ProtoMember(7)] public string? CommodityKey { get; set; }
    [ProtoMember(8)] public long Quantity { get; set; }

    /// Whether the pool is empty after this claim.
    [ProtoMember(9)] public bool LastClaimedItem { get; set; }
}
