using ProtoBuf;

namespace Kinloft.Common.Collections;

[ProtoContract]
public class CollectionsItemDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public int Rarity { get; set; }
    [ProtoMember(4)] public string? DlcKey { get; set; }
    [ProtoMember(5)] public string? Name { get; set; }
    [ProtoMember(6)] public string? Description { get; set; }
}

[ProtoContract]
public class CollectionsItemPackDto
{
    [ProtoMember(1)] public string? ItemPackId { get; set; }
    [ProtoMember(2)] public string? CommodityKeySuffix { get; set; }
    [ProtoMember(3)] public string? Name { get; set; }
    [ProtoMember(4)] public string? DlcKey { get; set; }
    [ProtoMember(5)] public List<CollectionsRarityChanceDto>? PublishedRarityChances { get; set; }
    [ProtoMember(6)] public int ItemCount { get; set; }
}

[ProtoContract]
public class CollectionsRarityChanceDto
{
    [ProtoMember(1)] public int Rarity { get; set; }
    [ProtoMember(2)] public double Chance { get; set; }
}

[ProtoContract]
public class CollectionsDuplicateExchangeRewardDto
{
    [ProtoMember(1)] public int Target { get; set; }
    [ProtoMember(2)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
}

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class CollectionsOwnedItemPacksResponse
{
    [ProtoMember(1)] public List<CollectionsOwnedItemPackDto>? OwnedPacks { get; set; }
}

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class CollectionsPlayerAlbumsResponse
{
    [ProtoMember(1)] public List<CollectionsPlayerAlbumDto>? Albums { get; set; }
}

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class CollectionsPlayerAlbumResponse
{
    [ProtoMember(1)] public CollectionsPlayerAlbumDto? Album { get; set; }
}

/// Rewards of an album that the player has claimed.
[ProtoContract]
public class CollectionsPlayerAlbumDto
{
    [ProtoMember(1)] public string? AlbumId { get; set; }
    [ProtoMember(2)] public bool ClaimedAlbumRewards { get; set; }
    [ProtoMember(3)] public List<string>? ClaimedSetRewardsSetIds { get; set; }
    [ProtoMember(4)] public Dictionary<string, int>? ClaimedDuplicatesExchangeRewards { get; set; }
}
