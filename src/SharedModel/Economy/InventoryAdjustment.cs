using Kinloft.Common.Modules.ConfigEditor.Attributes;
using Kinloft.Common.Runtime.Modules.ProxyCommodities;
using ProtoBuf;
using static Kinloft.Common.ObfuscatorUtility;

namespace Kinloft.Common;

public interface ICommodityReward
{
    string? CommodityKey { get; set; }
    long Quantity { get; set; }
    Dictionary<string, string>? Metadata { get; set; }
}

/// A change of one commodity's quantity: positive if it is granted, negative if it is taken. The quantity is obfuscated in memory, so that memory scanners
/// can't find it by its value.
[ProtoContract]
public class LineItemAdjustmentDto : ICommodityReward
{
    [ProtoMember(1), CommodityKey, ResolveCommodityKey(0)] public string? CommodityKey { get; set; }
    [ProtoMember(2), ResolveCommodityQuantity(0)]
    public long Quantity { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
    [ProtoMember(3), AutoGenIgnored] public List<string>? Tags { get; set; }
    [ProtoMember(4), AutoGenIgnored] public Dictionary<string, string>? Metadata { get; set; }

    public LineItemAdjustmentDto Clone() => new()
    {
        CommodityKey = CommodityKey,
        Quantity = Quantity,
        Tags = Tags is null ? null : [.. Tags],
        Metadata = Metadata is null ? null : new(Metadata),
    };
}

/// A line item with the instances that granting it created.
[ProtoContract]
public class GrantedLineItemAdjustmentDto : LineItemAdjustmentDto
{
    [ProtoMember(101)] public List<string>? CommodityInstanceIds { get; set; }
}

/// A complete inventory change, with all its line items.
[ProtoContract]
public class InventoryAdjustmentDto
{
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? Adjustments { get; set; }

    /// By commodity key.
    [ProtoMember(2)] public Dictionary<string, List<string>>? CommodityInstanceIds { get; set; }

    [ProtoMember(3)] public List<PartialAdjustmentDto>? PartialAdjustments { get; set; }
}

/// A line item that was applied only in part, because of a cap or an insufficient balance.
[ProtoContract]
public class PartialAdjustmentDto
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long OriginalQuantity { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
    [ProtoMember(3)] public long ActualQuantity { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
}
