namespace Kinloft.Client.Services;

/// Raised when the inventory has changed or was stored again.
public record InventoryUpdatedEvent : IDomainEvent;

/// Raised when one balance has changed. The item isn't a copy, so it may change again.
public record InventoryItemUpdatedEvent(InventoryItem InventoryItem, long PreviousQuantity, bool EntireInventoryUpdated) : IDomainEvent
{
    /// Optimistic update: the change was requested from the server, and an <see cref="InventoryTransactionEvent"/> follows.
    public bool IsOptimistic { get; init; }

    public static void InventoryItemUpdate(InventoryItem inventoryItem, long previousQuantity, bool entireInventoryUpdated, bool isOptimistic = false) =>
        DomainEvents.Raise(new InventoryItemUpdatedEvent(inventoryItem, previousQuantity, entireInventoryUpdated) { IsOptimistic = isOptimistic });
}

/// Raised when the server has changed balances. Pooled: the object is reused, so handlers have to copy what they keep.
public class InventoryTransactionEvent : IDomainEvent, IResettable
{
    public List<LineItemAdjustmentDto>? Adjustments { get; private set; }
    public List<PartialAdjustmentDto>? PartialAdjustments { get; private set; }
    public InventoryExtraData? ExtraData { get; private set; }

    public bool HasPartialAdjustments => PartialAdjustments is { Count: > 0 };
    public bool HasExtraData => ExtraData?.Data is { Count: > 0 };

    public void Initialize(InventoryTransactionResponse response) =>
        (Adjustments, PartialAdjustments, ExtraData) = (response.Adjustments?.Adjustments, response.Adjustments?.PartialAdjustments, response.ExtraData);

    public void Reset() => (Adjustments, PartialAdjustments, ExtraData) = (null, null, null);
}

/// Raised when the device has changed a balance. Pooled: the object is reused, so handlers have to copy what they keep.
public class LocalInventoryItemUpdatedEvent : IDomainEvent, IResettable
{
    public string? CommodityKey { get; set; }

    /// Requested change, before caps apply.
    public long Quantity { get; set; }
    public long OldBalance { get; set; }
    public long NewBalance { get; set; }

    public void Reset() => (CommodityKey, Quantity, OldBalance, NewBalance) = (null, 0, 0, 0);
}
