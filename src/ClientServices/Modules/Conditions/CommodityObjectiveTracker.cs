using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Passes changes of the inventory on to the objectives for commodities. Each gain counts once: one from the server when the server confirms it, one on the
/// device at once.
public class CommodityObjectiveTracker(ObjectiveService objectives)
    : IDomainEventHandler<InventoryUpdatedEvent>, IDomainEventHandler<InventoryItemUpdatedEvent>, IDomainEventHandler<InventoryTransactionEvent>
{
    public void Handle(InventoryUpdatedEvent evt) => objectives.RaiseObjectiveChange<CommodityObjective>();

    public void Handle(InventoryItemUpdatedEvent evt)
    {
        bool isToldByServer = evt.EntireInventoryUpdated || evt.IsOptimistic;
        if (!isToldByServer) Track(new() { CommodityKey = evt.InventoryItem.CommodityKey, Quantity = evt.InventoryItem.Quantity - evt.PreviousQuantity });
    }

    public void Handle(InventoryTransactionEvent evt) => evt.Adjustments?.ForEach(Track);

    void Track(LineItemAdjustmentDto change) => objectives.TrackActiveObjective<ActiveCommodityObjective, LineItemAdjustmentDto>(change);
}
