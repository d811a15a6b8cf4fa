using ProtoBuf;

namespace Kinloft.Common.EconomyV2.Store;

[ProtoContract]
public class StoreTabDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? DisplayName { get; set; }
    [ProtoMember(4)] public string? Placement { get; set; }

    /// The tab shows the listings of this storefront.
    [ProtoMember(5)] public string? StoreFrontContext { get; set; }
    [ProtoMember(6)] public int Order { get; set; }
    [ProtoMember(7)] public Dictionary<string, string>? Metadata { get; set; }
}
