using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Measures an objective by the current balance of a commodity.
public class CommodityObjectiveHandler : ObjectiveHandler<CommodityObjective>
{
    readonly IInventoryService inventory = CommonServiceFactory.GetService<IInventoryService>();

    public override bool IsStateReady => inventory.IsAvailable;

    public override int GetProgress(CommodityObjective objective) => (int)Math.Min(inventory.GetBalance(objective.CommodityKey ?? ""), int.MaxValue);
}

/// Counts how much of a commodity the player gains. Losses don't reduce the progress.
public class ActiveCommodityObjectiveHandler : ActiveObjectiveHandler<ActiveCommodityObjective, LineItemAdjustmentDto>
{
    public override int ShouldTrack(ActiveCommodityObjective objective, LineItemAdjustmentDto? gain) =>
        gain is not null && gain.CommodityKey == objective.CommodityKey ? (int)Math.Clamp(gain.Quantity, 0, int.MaxValue) : 0;
}
