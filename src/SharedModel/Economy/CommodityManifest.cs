using Kinloft.Common.Modules.Device;
using ProtoBuf;

namespace Kinloft.Common;

/// Properties of a commodity that the client needs. The Commodity class explains them.
public interface ICommodityDto
{
    string? Key { get; set; }
    string? CategoryKey { get; set; }
    string? Name { get; set; }
    string? PluralName { get; set; }
    long? Cap { get; set; }
    bool HardCapped { get; set; }
    bool SoftCapped { get; set; }
    string? CapIncreaseCommodityKey { get; set; }
    long? RechargeAmount { get; set; }
    TimeSpan? RechargeTime { get; set; }
    DateTime? RechargeEpoch { get; set; }
    string? RechargeAmountIncreaseCommodityKey { get; set; }
}

[ProtoContract]
public class CommodityDto : ICommodityDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? CategoryKey { get; set; }
    [ProtoMember(3)] public string? Name { get; set; }
    [ProtoMember(4)] public long? Cap { get; set; }
    [ProtoMember(5)] public long? RechargeAmount { get; set; }
    [ProtoMember(6)] public TimeSpan? RechargeTime { get; set; }
    [ProtoMember(7)] public string? CapIncreaseCommodityKey { get; set; }
    [ProtoMember(8)] public bool IsExternal { get; set; }

    /// The devices that the commodity exists on; all of them when there is no target.
    [ProtoMember(9)] public List<TargetDto>? Targets { get; set; }
    [ProtoMember(10)] public string? PluralName { get; set; }
    [ProtoMember(11)] public bool HardCapped { get; set; }
    [ProtoMember(12)] public bool SoftCapped { get; set; }
    [ProtoMember(13)] public string? DlcKey { get; set; }
    [ProtoMember(14)] public DateTime? RechargeEpoch { get; set; }
    [ProtoMember(15)] public string? RechargeAmountIncreaseCommodityKey { get; set; }
}

[ProtoContract]
public class BaseCommodityDto : ICommodityDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? CategoryKey { get; set; }
    [ProtoMember(3)] public string? Name { get; set; }
    [ProtoMember(4)] public string? PluralName { get; set; }
    [ProtoMember(5)] public bool HardCapped { get; set; }
    [ProtoMember(6)] public long? Cap { get; set; }
    [ProtoMember(7)] public string? CapIncreaseCommodityKey { get; set; }
    [ProtoMember(8)] public long? RechargeAmount { get; set; }
    [ProtoMember(9)] public TimeSpan? RechargeTime { get; set; }
    [ProtoMember(10)] public bool SoftCapped { get; set; }
    [ProtoMember(11)] public string? DlcKey { get; set; }
    [ProtoMember(12)] public DateTime? RechargeEpoch { get; set; }
    [ProtoMember(13)] public string? RechargeAmountIncreaseCommodityKey { get; set; }
}

/// The whole catalogue, by commodity key.
[ProtoContract]
public class CommodityManifestResponse<T>
{
    [ProtoMember(1)] public Dictionary<string, T>? AllCommodities { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class CommodityManifestV2Response
{
    [ProtoMember(1)] public Dictionary<string, BaseCommodityDto>? AllCommodities { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

/// Asks for the categories that changed since the versions the client holds.
[ProtoContract]
public class CommodityManifestV3Request
{
    [ProtoMember(1)] public Dictionary<string, string>? VersionsByCategoryKey { get; set; }

    /// Whether to leave out commodities whose targets don't include the requesting device.
    [ProtoMember(2)] public bool ApplyTargetFiltering { get; set; }
}

public class CommodityManifestV3Response<T>
{
    public Dictionary<string, CommodityCategoryManifest<T>>? CategoriesByKey { get; set; }
}

public class CommodityCategoryManifest<T>
{
    public string? CategoryKey { get; set; }
    public Dictionary<string, T>? CommoditiesByKey { get; set; }
    public string? Version { get; set; }
}

public static class CommodityManifestResponseExtensions
{
    public static Dictionary<string, string?> GetCommodityToCategoryDictionary(this CommodityManifestResponse<CommodityDto>? manifest) =>
        manifest?.AllCommodities?.ToDictionary(entry => entry.Key, entry => entry.Value.CategoryKey) ?? [];
}
