namespace Hollyrest;

/// Data of the LoginRewardPopup, with the delay in seconds before it opens and whether it opens slowly.
public sealed record LoginRewardPopupData(UserLoginRewardData Daily, UserLoginRewardData Monthly, StoreItemData? Item, float Delay, bool SlowOpen);
