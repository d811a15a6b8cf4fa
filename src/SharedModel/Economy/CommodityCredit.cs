using ProtoBuf;

namespace Kinloft.Common;

public interface ICommodityCredit
{
    CommodityItemType ItemType { get; set; }
    int? MappedValue { get; set; }
    string? MappedType { get; set; }
    int CommodityId { get; set; }
    string? CommodityKey { get; set; }
    string? CategoryKey { get; set; }
    int CommodityCategoryId { get; set; }
    string? CommodityCategoryName { get; set; }
    string? Name { get; set; }
    long Quantity { get; set; }
    Dictionary<string, object?>? Metadata { get; set; }
    bool IsConsumable { get; set; }
}

/// An amount of one commodity, with the commodity's description.
[ProtoContract]
public class CommodityCredit : ICommodityCredit
{
    public CommodityCredit() { }

    public CommodityCredit(Commodity commodity, string? categoryKey) => PopulateInformationFrom(commodity, categoryKey);

    public CommodityCredit(Commodity commodity, CommodityCategory category, long quantity = 0) : this(commodity, category.Key) =>
        Quantity = quantity;

    [ProtoMember(1)] public CommodityItemType ItemType { get; set; }
    [ProtoMember(3)] public long Quantity { get; set; }
    [ProtoMember(4)] public int CommodityId { get; set; }
    [ProtoMember(5)] public int? MappedValue { get; set; }
    [ProtoMember(6)] public string? MappedType { get; set; }
    [ProtoMember(7)] public string? CommodityKey { get; set; }
    [ProtoMember(8)] public string? CategoryKey { get; set; }
    [ProtoMember(9)] public int CommodityCategoryId { get; set; }
    [ProtoMember(10)] public string? CommodityCategoryName { get; set; }
    [ProtoMember(11)] public string? Name { get; set; }
    [ProtoMember(12)] public string? PluralName { get; set; }
    public Dictionary<string, object?>? Metadata { get; set; }
    [ProtoMember(14)] public bool IsConsumable { get; set; }

    public void PopulateInformationFrom(Commodity commodity, string? categoryKey)
    {
        CommodityId = commodity.Id;
        MappedValue = commodity.MappedValue;
        MappedType = commodity.MappedType;
        CommodityKey = commodity.Key;
        CategoryKey = categoryKey;
        CommodityCategoryId = commodity.CategoryId;
        Name = commodity.Name;
        PluralName = commodity.PluralName;
        Metadata = CommonServiceFactory.GetService<IJsonSerializer>().DeserializeMetadata(commodity.Metadata);
    }

    public string FormatName() => $"{Quantity} {(Quantity != 1 && !string.IsNullOrEmpty(PluralName) ? PluralName : Name)}";

    public override string ToString() =>
        ItemType == CommodityItemType.Giftable ? $"{Quantity} gifts of {CommodityKey}" : $"{Quantity} {CommodityKey}";
}
