using ProtoBuf;

namespace Kinloft.Common;

/// The inventory as a list. The Has methods check only Items, not Gifts.
[ProtoContract]
public class InventoryGetResponse
{
    [ProtoMember(1)] public List<InventoryInfo>? Gifts { get; set; }
    [ProtoMember(2)] public List<InventoryInfo> Items { get; set; } = [];

    public bool HasItem(Func<BasicCommodityInfo, bool> predicate) => Items.Any(item => predicate(item) && item.Quantity > 0);

    public bool HasItem(int commodityId) => HasItem(item => item.CommodityId == commodityId);

    public bool HasCommodityKey(string key) => HasItem(item => item.CommodityKey == key);

    /// Compares the number alone, whatever the enumeration.
    public bool HasEnumMappedTo(Enum value)
    {
        var number = Convert.ToInt32(value);
        return HasItem(item => item.CommodityMappedValue == number);
    }

    public bool HasItemAndQuantity(Func<BasicCommodityInfo, bool> predicate, int quantity) =>
        Items.Any(item => predicate(item) && item.Quantity >= quantity);

    public bool HasItemAndQuantity(int commodityId, int quantity) => HasItemAndQuantity(item => item.CommodityId == commodityId, quantity);
}

[ProtoContract]
public class InventoryInfo : BasicCommodityInfo
{
    public InventoryInfo() { }

    public InventoryInfo(int commodityId, string? name, long quantity) : base(commodityId, name) => Quantity = quantity;

    [ProtoMember(101)] public long Quantity { get; set; }
    [ProtoMember(102)] public DateTime? RechargeStartTime { get; set; }
    [ProtoMember(103)] public DateTime? ModifiedDate { get; set; }
    [ProtoMember(104)] public DateTime? CreationDate { get; set; }
}
