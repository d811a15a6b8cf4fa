using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class InventoryTransactionResponse
{
    /// The inventory after the change.
    [ProtoMember(1)] public InventoryResponse? Inventory { get; set; }
    [ProtoMember(2)] public InventoryAdjustmentDto? Adjustments { get; set; }
    [ProtoMember(3)] public InventoryExtraData? ExtraData { get; set; }

    public List<GrantedRewardDto>? ToGrantedRewardModels() => Granted((item, instances) => new GrantedRewardDto
    {
        CommodityKey = item.CommodityKey,
        Quantity = item.Quantity,
        Metadata = item.Metadata,
        CommodityInstanceIds = instances,
    });

    public List<GrantedLineItemAdjustmentDto>? ToGrantedLineItemAdjustmentModels() => Granted((item, instances) => new GrantedLineItemAdjustmentDto
    {
        CommodityKey = item.CommodityKey,
        Quantity = item.Quantity,
        Metadata = item.Metadata,
        Tags = item.Tags,
        CommodityInstanceIds = instances,
    });

    List<T>? Granted<T>(Func<LineItemAdjustmentDto, List<string>?, T> make) =>
        Adjustments?.Adjustments?.ConvertAll(item => make(item, InstancesOf(item.CommodityKey)));

    List<string>? InstancesOf(string? commodityKey) =>
        commodityKey is null ? null : Adjustments?.CommodityInstanceIds?.GetValueOrDefault(commodityKey);
}
