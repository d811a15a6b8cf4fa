using ProtoBuf;

namespace Kinloft.Common;

/// Buys one listing. Purchases with in-game currency have no receipt, so both receipt properties keep their placeholder "_".
[ProtoContract]
public class PurchaseRequest : Request
{
    [ProtoMember(1)] public string? StoreListingName { get; set; }
    [ProtoMember(2)] public string? StoreReceiptData { get; set; } = "_";
    [ProtoMember(3)] public string? StoreReceiptSignature { get; set; } = "_";
    [ProtoMember(4)] public bool IsDebug { get; set; }

    /// Idempotency key: a retry with the same id doesn't buy the listing again.
    [ProtoMember(5)] public string? TransactionId { get; set; }
    [ProtoMember(6)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    public Dictionary<string, string>? ExtraParameters { get; set; }
}

[ProtoContract]
public class PurchaseResponse
{
    [ProtoMember(1)] public InventoryTransactionResponse? TransactionResponse { get; set; }
    [ProtoMember(2)] public StoreListingSkuDto? PurchasedStoreListing { get; set; }
}

[ProtoContract]
public class RedemptionTokenRequest : Request
{
    [ProtoMember(1)] public string? RedemptionTokenCommodityKey { get; set; }
}
