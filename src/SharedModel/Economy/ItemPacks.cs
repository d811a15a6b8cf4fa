using ProtoBuf;

namespace Kinloft.Common.Collections;

/// A pack of collectable items that the player has not opened yet.
[ProtoContract]
public class CollectionsOwnedItemPackDto
{
    [ProtoMember(1)] public string? OwnedItemPackId { get; set; }

    /// The kind of pack.
    [ProtoMember(2)] public string? ItemPackId { get; set; }
    [ProtoMember(3)] public string? CommodityKey { get; set; }
}

/// An opened pack, with the items it gave.
[ProtoContract]
public class CollectionsOpenedItemPackDto
{
    [ProtoMember(1)] public string? OwnedItemPackId { get; set; }
    [ProtoMember(2)] public string? ItemPackId { get; set; }
    [ProtoMember(3)] public string? CommodityKey { get; set; }
    [ProtoMember(4)] public List<string>? ItemIds { get; set; }
}
