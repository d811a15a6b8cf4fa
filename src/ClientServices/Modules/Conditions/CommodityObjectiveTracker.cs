using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Brings the inventory's changes to the objectives that look at commodities. Each gain counts once:
/// what the server grants when it says so, what the device gives by itself at once.
public class CommodityObjectiveTracker(ObjectiveService objectives)
    : IDomainEventHandler<InventoryUpdatedEvent>, IDomainEventHandler<InventoryItemUpdatedEvent>, IDomainEventHandler<InventoryTransactionEvent>
{
    public void Handle(InventoryUpdatedEvent evt) => objectives.RaiseObjectiveChange<CommodityObjective>();

    public void Handle(InventoryItemUpdatedEvent evt)
    {
        bool isToldByServer = evt.EntireInventoryUpdated || evt.IsAskedOfServer;
        if (!isToldByServer) Track(new() { CommodityKey = evt.InventoryItem.CommodityKey, Quantity = evt.InventoryItem.Quantity - evt.PreviousQuantity });
    }

    public void Handle(InventoryTransactionEvent evt) => evt.Adjustments?.ForEach(Track);

    void Track(LineItemAdjustmentDto change) => objectives.TrackActiveObjective<ActiveCommodityObjective, LineItemAdjustmentDto>(change);
}
