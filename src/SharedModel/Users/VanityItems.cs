using ProtoBuf;

namespace Kinloft.Common;

/// The cosmetic items that a player wears, each in a numbered slot.
[ProtoContract]
public class EquippedVanityItems
{
    [ProtoMember(1)] public Dictionary<string, string> Items { get; set; } = [];
    [ProtoMember(2)] public int UserId { get; set; }
    [ProtoMember(3)] public int VanityQuabbleCopiesOwned { get; set; }
    [ProtoMember(4)] public List<EquippedVanityItemDto>? VanityItems { get; set; }
}

[ProtoContract]
public class EquippedVanityItemDto
{
    [ProtoMember(1)] public string? VanityItem { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public int Slot { get; set; }
}

[ProtoContract]
public class EquipVanityItemRequest : Request
{
    [ProtoMember(1)] public string? VanityItem { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public int Slot { get; set; }
}

public static class VanityConstants
{
    /// Stands between an item and its slot in a combined key.
    public const string VanityItemSlotSeparator = "__s";
}
