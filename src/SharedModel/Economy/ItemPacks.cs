using ProtoBuf;

namespace Kinloft.Common.Collections;

/// A pack of collectable items that the player has not opened yet.
[ProtoContract]
public class CollectionsOwnedItemPackDto
{
    [ProtoMember(1)] public string? OwnedItemPackId { get; set; }

    /// Id of the pack's type. OwnedItemPackId identifies this particular pack.
    [ProtoMember(2)] public string? ItemPackId { get; set; }
    [ProtoMember(3)] public string? CommodityKey { get; set; }
}

[ProtoContract]
public class CollectionsOpenedItemPackDto
{
    [ProtoMember(1)] public string? OwnedItemPackId { get; set; }
    [ProtoMember(2)] public string? ItemPackId { get; set; }
    [ProtoMember(3)] public string? CommodityKey { get; set; }
    [ProtoMember(4)] public List<string>? ItemIds { get; set; }
}
