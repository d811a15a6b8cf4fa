namespace Hollyrest;

/// Empty panel for rewards below the currency button.
public class CurrencyRewardDropdown : Layout;
