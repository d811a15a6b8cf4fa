using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Looks at what the player owns.
public class CommodityObjectiveHandler : ObjectiveHandler<CommodityObjective>
{
    readonly IInventoryService inventory = CommonServiceFactory.GetService<IInventoryService>();

    public override bool IsStateReady => inventory.IsAvailable;

    public override int GetProgress(CommodityObjective objective) => (int)Math.Min(inventory.GetBalance(objective.CommodityKey ?? ""), int.MaxValue);
}

/// Counts what the player gains; losses take nothing back.
public class ActiveCommodityObjectiveHandler : ActiveObjectiveHandler<ActiveCommodityObjective, LineItemAdjustmentDto>
{
    public override int ShouldTrack(ActiveCommodityObjective objective, LineItemAdjustmentDto? gain) =>
        gain is not null && gain.CommodityKey == objective.CommodityKey ? (int)Math.Clamp(gain.Quantity, 0, int.MaxValue) : 0;
}
