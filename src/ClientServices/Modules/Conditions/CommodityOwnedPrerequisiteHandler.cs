using System.Collections;
using Kinloft.Common.Prerequisites;
using Stage;

namespace Kinloft.Client.Services;

public class CommodityOwnedPrerequisiteHandler : PrerequisiteHandler<CommodityOwnedPrerequisite>
{
    /// Null until the inventory was asked for.
    bool? stateLoaded;

    public IInventoryService InventoryService { get; } = CommonServiceFactory.GetService<IInventoryService>();

    public override bool IsStateReady => InventoryService.IsAvailable;

    public override bool IsSatisfied(CommodityOwnedPrerequisite prerequisite) =>
        InventoryService.IsAvailable && InventoryService.GetBalance(prerequisite.CommodityKey ?? "") >= prerequisite.Quantity;

    /// Asks once; whoever comes later finds what came of it.
    public override IEnumerator TryLoadState()
    {
        if (stateLoaded is not null) yield break;
        stateLoaded = false;
        InventoryService.RefreshFromServer(_ => stateLoaded = true);
        yield return Wait.Until(() => stateLoaded == true);
    }
}
