using ProtoBuf;

namespace Kinloft.Common;

/// A price at which a commodity can be bought, with the commodity's description.
[ProtoContract]
public class CommodityInfoDto
{
    /// Commodities that the purchase grants.
    public List<ICommodityCredit> Credits { get; set; } = [];

    [ProtoMember(1)] public int? MappedValue { get; set; }
    [ProtoMember(2)] public string? MappedType { get; set; }
    [ProtoMember(3)] public int PriceCategoryId { get; set; }
    [ProtoMember(4)] public int CommodityPriceId { get; set; }
    [ProtoMember(5)] public int CommodityId { get; set; }
    [ProtoMember(6)] public string? CommodityKey { get; set; }
    [ProtoMember(7)] public string? CategoryKey { get; set; }
    [ProtoMember(8)] public int CommodityCategoryId { get; set; }
    [ProtoMember(9)] public string? CommodityCategoryName { get; set; }
    [ProtoMember(10)] public string? Name { get; set; }
    [ProtoMember(11)] public long Quantity { get; set; }
    [ProtoMember(12)] public int SortOrder { get; set; }

    /// The denomination is the commodity that the price is paid in.
    [ProtoMember(13)] public int DenominationCommodityId { get; set; }
    [ProtoMember(14)] public string? DenominationCommodityName { get; set; }
    [ProtoMember(15)] public string? DenominationCommodityKey { get; set; }
    [ProtoMember(16)] public string? DenominationCommodityCategoryKey { get; set; }
    [ProtoMember(17)] public decimal Price { get; set; }
    [ProtoMember(18)] public string? IAPSku { get; set; }

    /// The experiment's variant that this price belongs to.
    [ProtoMember(19)] public int? ABVariantId { get; set; }
    [ProtoMember(20)] public int? BannerType { get; set; }
    [ProtoMember(21)] public string? BannerText { get; set; }
    [ProtoMember(22)] public bool IsOnSale { get; set; }
    [ProtoMember(23)] public string? Subtitle { get; set; }
    [ProtoMember(24)] public CommodityItemType ItemType { get; set; }
    [ProtoMember(26)] public long? Cap { get; set; }
    [ProtoMember(27)] public long? RechargeAmount { get; set; }
    [ProtoMember(28)] public TimeSpan? RechargeTime { get; set; }
    public Dictionary<string, object?>? Metadata { get; set; }
    [ProtoMember(30)] public bool IsConsumable { get; set; }
    [ProtoMember(31)] public int? MaxPurchasesPerUser { get; set; }

    /// The copy shares the credits and the metadata.
    public CommodityInfoDto Clone() => (CommodityInfoDto)MemberwiseClone();
}

[ProtoContract]
public class CommodityListResponse
{
    [ProtoMember(1)] public List<CommodityInfoDto>? Commodities { get; set; }
    [ProtoMember(2)] public TimeLimitedSaleModel? ActiveSale { get; set; }

    /// Number of the player's purchases, by commodity price id.
    [ProtoMember(3)] public Dictionary<int, int>? UserPurchaseCounts { get; set; }
}

[ProtoContract]
public class CommodityListAllResponse
{
    [ProtoMember(1)] public Dictionary<int, List<CommodityInfoDto>>? PriceCategories { get; set; }
    [ProtoMember(2)] public TimeLimitedSaleModel? ActiveSale { get; set; }

    /// Number of the player's purchases, by commodity price id.
    [ProtoMember(3)] public Dictionary<int, int>? UserPurchaseCounts { get; set; }
}

[ProtoContract]
public class IAPGetResponse
{
    [ProtoMember(1)] public List<CommodityInfoDto>? Prices { get; set; }
}

[ProtoContract]
public class TimeLimitedSaleModel
{
    public TimeLimitedSaleModel() { }

    public TimeLimitedSaleModel(UserSaleAssignment assignment)
    {
        StartTime = assignment.StartTime;
        DurationSeconds = assignment.DurationSeconds;
        SaleMessage = assignment.SaleMessage;
    }

    [ProtoMember(1)] public DateTime StartTime { get; set; }
    [ProtoMember(2)] public int DurationSeconds { get; set; }
    [ProtoMember(3)] public string? SaleMessage { get; set; }
}

/// A sale and the experiment's variant that gave it to the player.
[ProtoContract]
public class UserSaleAssignment
{
    [ProtoMember(1)] public int VariantId { get; set; }
    [ProtoMember(2)] public DateTime StartTime { get; set; }
    [ProtoMember(3)] public int DurationSeconds { get; set; }
    [ProtoMember(4)] public string? SaleMessage { get; set; }
}
