using ProtoBuf;

namespace Kinloft.Common;

/// Describes a commodity, without its price or the quantity that a player owns.
[ProtoContract]
public class BasicCommodityInfo
{
    public BasicCommodityInfo() { }

    public BasicCommodityInfo(int commodityId, string? name)
    {
        CommodityId = commodityId;
        CommodityName = name;
    }

    [ProtoMember(1)] public int CommodityId { get; set; }
    [ProtoMember(2)] public string? CommodityName { get; set; }
    [ProtoMember(3)] public string? CommodityMappedType { get; set; }
    [ProtoMember(4)] public int? CommodityMappedValue { get; set; }
    [ProtoMember(5)] public string? CommodityKey { get; set; }
    [ProtoMember(6)] public string? CategoryKey { get; set; }
    [ProtoMember(7)] public bool IsConsumable { get; set; }
    [ProtoMember(8)] public long? Cap { get; set; }
    [ProtoMember(9)] public long? RechargeAmount { get; set; }
    [ProtoMember(10)] public TimeSpan? RechargeTime { get; set; }
    public Dictionary<string, object?>? Metadata { get; set; }
    [ProtoMember(12)] public string? DlcKey { get; set; }
    [ProtoMember(13)] public string? PluralName { get; set; }
}

[ProtoContract]
public class CommoditiesResponse
{
    [ProtoMember(1)] public List<BasicCommodityInfo>? Commodities { get; set; }
}
