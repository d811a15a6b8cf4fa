using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.Store;

/// Pays with one commodity for another; the server knows the price.
[ProtoContract]
public class StoreExchangeRequest : Request
{
    /// What is paid, as table and id joined by "_"; the reward likewise.
    [ProtoMember(1)] public string? CostId { get; set; }

    [ProtoMember(2)] public string? RewardId { get; set; }

    /// How many of the reward.
    [ProtoMember(3)] public long Quantity { get; set; }

    [ProtoMember(4)] public string? ReferenceType { get; set; }
    [ProtoMember(5)] public string? ReferenceId { get; set; }
    [ProtoMember(6)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(7)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }

    /// What is asked for again under the same id is exchanged once.
    [ProtoMember(8)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class StoreBuyRequest : Request
{
    /// Ids that are missing are not bought.
    [ProtoMember(1)] public string[]? CommodityIds { get; set => field = value?.OfType<string>().ToArray(); }
    [ProtoMember(2)] public string? ReferenceType { get; set; }
    [ProtoMember(3)] public string? ReferenceId { get; set; }
    [ProtoMember(4)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(5)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}
