using ProtoBuf;

namespace Kinloft.Common;

/// Asks the server to change a user's balance of one commodity. Only properties with a ProtoMember number are sent.
[ProtoContract]
public class CommodityCreditRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    public int? CommodityId { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }

    /// Positive adds, negative removes.
    [ProtoMember(3)] public long Quantity { get; set; }
    [ProtoMember(4)] public LedgerEntryTypeDto? LedgerEntryType { get; set; }
    [ProtoMember(5)] public string? Memo { get; set; }
    [ProtoMember(6)] public ReferenceType? ReferenceType { get; set; }
    [ProtoMember(7)] public string? ReferenceId { get; set; }
    [ProtoMember(8)] public ReferenceAction? ReferenceAction { get; set; }
    [ProtoMember(9)] public InventoryItemType ItemType { get; set; }
    [ProtoMember(11)] public string? TransactionId { get; set; }
    [ProtoMember(12)] public List<string>? Tags { get; set; }
    public Dictionary<string, string>? Metadata { get; set; }
    public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    public Dictionary<string, object?>? TransactionData { get; set; }
    public int? MinimumFinalBalance { get; set; }
    public long? Cap { get; set; }
    public bool IgnoreCap { get; set; }
    public DateTime? Date { get; set; }
    public bool Idempotent { get; set; }
    public bool IgnoreProcessing { get; set; }
    public bool SkipHandlers { get; set; }

    public CommodityCreditRequest ShallowCopy() => (CommodityCreditRequest)MemberwiseClone();
}

/// Analytics data about an inventory change or a purchase.
[ProtoContract(IgnoreUnknownSubTypes = true)]
public class GameTransactionAnalyticsData
{
    [ProtoMember(1)] public string? ReferenceSubType { get; set; }
    [ProtoMember(2)] public string? ReferenceSubType2 { get; set; }
    [ProtoMember(3)] public string? ReferenceSubType3 { get; set; }
    [ProtoMember(4)] public string? ReferencePlayId { get; set; }
    [ProtoMember(5)] public string? ReferenceGlobalId { get; set; }
    [ProtoMember(6)] public string? ItemInstanceId { get; set; }
    [ProtoMember(7)] public string? PromoId { get; set; }

    public GameTransactionAnalyticsData ShallowCopy() => (GameTransactionAnalyticsData)MemberwiseClone();
}
