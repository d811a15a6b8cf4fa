using ProtoBuf;

namespace Kinloft.Common;

/// Anything that a player can own or spend: a full entry of the server's catalogue.
[ProtoContract]
public class Commodity
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? PluralName { get; set; }
    [ProtoMember(4)] public int CategoryId { get; set; }
    [ProtoMember(5)] public bool IsExternal { get; set; }

    /// Full type name of the client's enumeration that has a value for this commodity. MappedValue is that value.
    [ProtoMember(6)] public string? MappedType { get; set; }
    [ProtoMember(7)] public int? MappedValue { get; set; }

    [ProtoMember(8)] public string? Key { get; set; }
    [ProtoMember(9)] public long? Cap { get; set; }
    [ProtoMember(10)] public long? RechargeAmount { get; set; }
    [ProtoMember(11)] public TimeSpan? RechargeTime { get; set; }

    /// JSON.
    [ProtoMember(12)] public string? Metadata { get; set; }

    [ProtoMember(13)] public bool System { get; set; }
    [ProtoMember(14)] public bool Active { get; set; }
    [ProtoMember(15)] public bool Consumable { get; set; }
    [ProtoMember(16)] public int? CapIncreaseCommodityId { get; set; }
    [ProtoMember(17)] public bool HardCapped { get; set; }
    [ProtoMember(18)] public string? CategoryKey { get; set; }
    [ProtoMember(19)] public string? CapIncreaseCommodityKey { get; set; }
    [ProtoMember(20)] public bool SoftCapped { get; set; }

    /// Content that has to be downloaded before the commodity can be shown.
    [ProtoMember(21)] public string? DlcKey { get; set; }

    /// The instant from which recharge periods are counted.
    [ProtoMember(22)] public DateTime? RechargeEpoch { get; set; }
    [ProtoMember(23)] public string? RechargeAmountIncreaseCommodityKey { get; set; }

    public bool IsMappedTo(Enum value) =>
        MappedType == value.GetType().FullName && MappedValue == Convert.ToInt32(value);

    public bool IsCapped() => Cap is not null;

    public bool CapCanIncrease() => !string.IsNullOrEmpty(CapIncreaseCommodityKey);

    public bool CanRechargeAmountIncrease() => !string.IsNullOrEmpty(RechargeAmountIncreaseCommodityKey);

    public bool IsRechargeable() =>
        RechargeAmount is not (null or 0) && Cap is not (null or 0) && RechargeTime.GetValueOrDefault() != TimeSpan.Zero;
}

[ProtoContract]
public class CommodityCategory
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Key { get; set; }
    [ProtoMember(4)] public bool System { get; set; }
    [ProtoMember(5)] public TimeSpan? Ttl { get; set; }
}

[ProtoContract]
public class CommodityMetadata
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Value { get; set; }
}
