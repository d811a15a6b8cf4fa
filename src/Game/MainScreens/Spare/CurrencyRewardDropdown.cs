namespace Hollyrest;

/// Where rewards could unfold below the purse.
public class CurrencyRewardDropdown : Layout;
