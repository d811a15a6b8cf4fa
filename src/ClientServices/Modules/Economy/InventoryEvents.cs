namespace Kinloft.Client.Services;

/// Something else is owned, or it was stored again.
public record InventoryUpdatedEvent : IDomainEvent;

/// The player holds more or less of one commodity. The item is the live one.
public record InventoryItemUpdatedEvent(InventoryItem InventoryItem, long PreviousQuantity, bool EntireInventoryUpdated) : IDomainEvent
{
    /// The change shows early: the server has been asked for it, and an <see cref="InventoryTransactionEvent"/> follows.
    public bool IsAskedOfServer { get; init; }

    public static void InventoryItemUpdate(InventoryItem inventoryItem, long previousQuantity, bool entireInventoryUpdated, bool isAskedOfServer = false) =>
        DomainEvents.Raise(new InventoryItemUpdatedEvent(inventoryItem, previousQuantity, entireInventoryUpdated) { IsAskedOfServer = isAskedOfServer });
}

/// What the server granted or took. It is used again: keep copies of what it holds.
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

/// The device changed a balance by itself. It is used again: keep copies of what it holds.
public class LocalInventoryItemUpdatedEvent : IDomainEvent, IResettable
{
    public string? CommodityKey { get; set; }

    /// What was asked for, before any cap.
    public long Quantity { get; set; }
    public long OldBalance { get; set; }
    public long NewBalance { get; set; }

    public void Reset() => (CommodityKey, Quantity, OldBalance, NewBalance) = (null, 0, 0, 0);
}
