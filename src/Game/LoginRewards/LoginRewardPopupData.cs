namespace Hollyrest;

/// What the popup "LoginRewardPopup" shows, and how it comes in: after so many seconds, and at its leisure.
public sealed record LoginRewardPopupData(UserLoginRewardData Daily, UserLoginRewardData Monthly, StoreItemData? Item, float Delay, bool SlowOpen);
