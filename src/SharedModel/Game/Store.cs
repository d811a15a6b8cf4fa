using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.Store;

/// Exchanges one commodity for another, at a price that the server sets.
[ProtoContract]
public class StoreExchangeRequest : Request
{
    /// Key of the commodity to pay with: table and id, joined by "_". RewardId has the same form.
    [ProtoMember(1)] public string? CostId { get; set; }

    [ProtoMember(2)] public string? RewardId { get; set; }

    /// Amount of the reward.
    [ProtoMember(3)] public long Quantity { get; set; }

    [ProtoMember(4)] public string? ReferenceType { get; set; }
    [ProtoMember(5)] public string? ReferenceId { get; set; }
    [ProtoMember(6)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(7)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }

    /// Idempotency key: a retry with the same id doesn't exchange again.
    [ProtoMember(8)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class StoreBuyRequest : Request
{
    /// The setter drops null elements.
    [ProtoMember(1)] public string[]? CommodityIds { get; set => field = value?.OfType<string>().ToArray(); }
    [ProtoMember(2)] public string? ReferenceType { get; set; }
    [ProtoMember(3)] public string? ReferenceId { get; set; }
    [ProtoMember(4)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(5)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}
