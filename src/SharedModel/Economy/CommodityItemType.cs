namespace Kinloft.Common;

public enum CommodityItemType
{
    Inventory = 0,
    Giftable = 2,
}

public enum InventoryItemType
{
    Own = 0,
    Giftable = 1,
}

public static class CommodityItemTypeExtensions
{
    public static InventoryItemType ToInventoryItemType(this CommodityItemType type) => type switch
    {
        CommodityItemType.Inventory => InventoryItemType.Own,
        CommodityItemType.Giftable => InventoryItemType.Giftable,
        _ => throw new NotImplementedException($"No inventory item type for {type}"),
    };
}

public static class InventoryItemTypeExtensions
{
    public static CommodityItemType ToCommodityItemType(this InventoryItemType type) => type switch
    {
        InventoryItemType.Own => CommodityItemType.Inventory,
        InventoryItemType.Giftable => CommodityItemType.Giftable,
        _ => throw new NotImplementedException($"No commodity item type for {type}"),
    };
}
