using ProtoBuf;

namespace Kinloft.Client.Services;

/// What the player owns, as last heard from the server.
[ProtoContract]
public class Inventory
{
    /// By commodity key.
    [ProtoMember(1)] public Dictionary<string, InventoryItem> InventoryItems { get; set; } = [];
}

[ProtoContract]
public class InventoryItem
{
    [ProtoMember(1)] public int Quantity { get; set; }
    [ProtoMember(6)] public string? CommodityKey { get; set; }
    [ProtoMember(7)] public DateTime? ModifiedDate { get; set; }

    /// Unset while nothing recharges.
    [ProtoMember(8)] public DateTime? RechargeStartTime { get; set; }
}
