using ProtoBuf;

namespace Kinloft.Common.Runtime.Modules.Geo;

/// Estimated location of the client.
[ProtoContract]
public class GeoInfoResponse
{
    [ProtoMember(1)] public int AreaCode { get; set; }
    [ProtoMember(2)] public string? City { get; set; }
    [ProtoMember(3)] public string? CountryCode { get; set; }
    [ProtoMember(4)] public string? CountryName { get; set; }
    [ProtoMember(5)] public string? Region { get; set; }
    [ProtoMember(6)] public string? RegionName { get; set; }
}
