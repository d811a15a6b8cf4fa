using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.Inventory;

public interface ITransaction
{
    InventoryResponse? Inventory { get; set; }
    InventoryAdjustmentDto? Adjustments { get; set; }
    InventoryExtraData? ExtraData { get; set; }
}

/// Response to requests that change the player's inventory.
[ProtoContract]
public class VerrowInventoryResponse : InventoryTransactionResponse, ITransaction;

[ProtoContract]
public class VerrowInventoryTransactionResponse : InventoryTransactionResponse, ITransaction;

/// Pushed when somebody other than the player, such as customer support, has changed the inventory.
[ProtoContract, ServerEventData]
public class InventoryAdjustedEvent : IDomainEvent;

[ProtoContract]
public class VerrowInventoryResponseV2
{
    /// How many the player owns of each garden item.
    [ProtoMember(1)] public Dictionary<int, long>? OwnedItems { get; set; }
}

[ProtoContract]
public class VerrowInventoryRequest : Request
{
    [ProtoMember(1)] public List<string>? ItemKeys { get; set; }
}

/// Buys garden items with the game's own currencies.
[ProtoContract]
public class VerrowInventoryBuyRequest : Request
{
    [ProtoMember(1)] public int[]? Ids { get; set; }
    [ProtoMember(2)] public string? ReferenceType { get; set; }
    [ProtoMember(3)] public string? ReferenceId { get; set; }
    [ProtoMember(4)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(5)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }

    /// Idempotency key: a retry with the same id doesn't buy the items again.
    [ProtoMember(6)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class VerrowInventoryAdjustRequest : Request
{
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? Adjustments { get; set; }
    [ProtoMember(2)] public string? ReferenceType { get; set; }
    [ProtoMember(3)] public string? ReferenceId { get; set; }
}
