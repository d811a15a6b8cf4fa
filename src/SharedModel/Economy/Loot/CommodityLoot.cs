using Kinloft.Common.Modules.ConfigEditor.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Loot that consists of a fixed quantity of one commodity.
[ProtoContract]
public class CommodityLoot : ChosenLoot
{
    /// Name of this type in loot definitions in JSON.
    public const string TypeName = "Commodity";

    [ProtoMember(201), CommodityKey] public string? CommodityKey { get; set; }
    [ProtoMember(202)] public long Quantity { get; set; }
    [ProtoMember(203), AutoGenIgnored] public Dictionary<string, string>? Metadata { get; set; }

    /// Shares the metadata.
    public LineItemAdjustmentDto ToLineItemAdjustment() => new() { CommodityKey = CommodityKey, Quantity = Quantity, Metadata = Metadata };

    public CommodityLoot Clone() =>
        new() { CommodityKey = CommodityKey, Quantity = Quantity, Metadata = Metadata is null ? null : new(Metadata) };
}
