using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.Dtos;

[ProtoContract]
public class PurchaseTransactionDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Sku { get; set; }
    [ProtoMember(3)] public int UserId { get; set; }
    [ProtoMember(4)] public string? SaleOriginId { get; set; }
    [ProtoMember(5)] public List<LineItemAdjustmentDto>? Credits { get; set; }
    [ProtoMember(6)] public List<LineItemAdjustmentDto>? Debits { get; set; }
    [ProtoMember(7)] public DateTime Timestamp { get; set; }
    [ProtoMember(8)] public string? PricePointName { get; set; }

    /// In US dollars, as decimal text.
    [ProtoMember(9)] public string? EstimatedCost { get; set; }
}
