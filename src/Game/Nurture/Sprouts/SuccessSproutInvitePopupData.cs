using Kinloft.Common;

namespace Hollyrest;

/// A friend who has planted the player's sprout, and the reward that waits.
public sealed class SuccessSproutInvitePopupData
{
    public ProfileData? ProfileData { get; set; }
    public int WaterReward { get; set; }
    public InventoryTransactionResponse? InventoryTransactionResponse { get; set; }
}
