using System.Collections;
using Kinloft.Common.Prerequisites;
using Stage;

namespace Kinloft.Client.Services;

public class CommodityOwnedPrerequisiteHandler : PrerequisiteHandler<CommodityOwnedPrerequisite>
{
    /// Null before the inventory is requested, false while the request is pending.
    bool? stateLoaded;

    public IInventoryService InventoryService { get; } = CommonServiceFactory.GetService<IInventoryService>();

    public override bool IsStateReady => InventoryService.IsAvailable;

    public override bool IsSatisfied(CommodityOwnedPrerequisite prerequisite) =>
        InventoryService.IsAvailable && InventoryService.GetBalance(prerequisite.CommodityKey ?? "") >= prerequisite.Quantity;

    /// Requests the inventory once. Later calls return at once.
    public override IEnumerator TryLoadState()
    {
        if (stateLoaded is not null) yield break;
        stateLoaded = false;
        InventoryService.RefreshFromServer(_ => stateLoaded = true);
        yield return Wait.Until(() => stateLoaded == true);
    }
}
