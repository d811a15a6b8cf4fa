using ProtoBuf;

namespace Kinloft.Common;

/// Ids of the products that the platform's store offers for this game.
[ProtoContract]
public class ProductIdsResponseDto
{
    [ProtoMember(1)] public List<string>? ProductIds { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

[ProtoContract]
public class ProductInfo
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Sku { get; set; }
    [ProtoMember(3)] public string? Title { get; set; }
    [ProtoMember(4)] public string? SubTitle { get; set; }
    [ProtoMember(5)] public decimal Price { get; set; }
    [ProtoMember(6)] public int Quantity { get; set; }
    [ProtoMember(7)] public int? BannerType { get; set; }
    [ProtoMember(8)] public string? BannerText { get; set; }
    [ProtoMember(9)] public bool IsOnSale { get; set; }
}
