using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.Analytics;

/// Analytics data about a purchase, a reward or a submission. Requests that have a VerrowAnalyticsData property leave their AnalyticsData empty.
[ProtoContract]
public class VerrowGameTransactionAnalyticsData : GameTransactionAnalyticsData
{
    [ProtoMember(101)] public string? ReferenceType { get; set; }
    [ProtoMember(102)] public string? ReferenceId { get; set; }
    [ProtoMember(103)] public string? ReferenceName { get; set; }
    [ProtoMember(104)] public string? ReferenceMemo { get; set; }
    [ProtoMember(105)] public string? ItemId { get; set; }
    [ProtoMember(106)] public string? ItemName { get; set; }
    [ProtoMember(107)] public string? FamilyId { get; set; }
    [ProtoMember(108)] public string? TransactionType { get; set; }
    [ProtoMember(109)] public string? TransactionSubtype { get; set; }
    [ProtoMember(110)] public string? TransactionSubtype2 { get; set; }
}
