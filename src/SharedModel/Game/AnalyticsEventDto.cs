using ProtoBuf;

namespace Verrow.Common.Dtos;

/// An analytics event in the server's own field names.
[ProtoContract]
public class AnalyticsEventDto
{
    [ProtoMember(1)] public string? reference_type { get; set; }
    [ProtoMember(2)] public string? reference_subtype { get; set; }
    [ProtoMember(3)] public string? reference_subtype_2 { get; set; }
    [ProtoMember(4)] public string? reference_subtype_3 { get; set; }
    [ProtoMember(5)] public string? reference_id { get; set; }
    [ProtoMember(6)] public string? reference_name { get; set; }
    [ProtoMember(7)] public string? reference_memo { get; set; }
    [ProtoMember(8)] public string? reference_play_id { get; set; }
    [ProtoMember(9)] public string? reference_global_event_id { get; set; }
    [ProtoMember(10)] public string? reference_event_id { get; set; }
    [ProtoMember(11)] public string? alliance_id { get; set; }
    [ProtoMember(12)] public string? item_instance_id { get; set; }
    [ProtoMember(13)] public string? item_id { get; set; }
    [ProtoMember(14)] public string? item_name { get; set; }
    [ProtoMember(15)] public string? item_category { get; set; }
    [ProtoMember(16)] public string? item_rarity { get; set; }
    [ProtoMember(17)] public int item_quantity { get; set; }
    [ProtoMember(18)] public int item_balance { get; set; }
    [ProtoMember(19)] public string? transaction_id { get; set; }
    [ProtoMember(20)] public string? transaction_type { get; set; }
    [ProtoMember(21)] public string? transaction_subtype { get; set; }
    [ProtoMember(22)] public string? transaction_subtype_2 { get; set; }
    [ProtoMember(23)] public string? transaction_promo_id { get; set; }
    [ProtoMember(24)] public string? bundle_id { get; set; }
    [ProtoMember(25)] public List<AnalyticsItemDto>? items { get; set; }
}

[ProtoContract]
public class AnalyticsItemDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Category { get; set; }
    [ProtoMember(4)] public int Quantity { get; set; }
    [ProtoMember(5)] public int Item_balance { get; set; }
}
