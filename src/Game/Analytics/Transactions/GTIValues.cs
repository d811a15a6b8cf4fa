namespace Hollyrest;

/// Maps screens and popups to the places that analytics know for purchases and rewards.
public static class GTIValues
{
    /// By the name of the screen or popup.
    public static IReadOnlyDictionary<string, string> ReferenceTypes { get; } = new Dictionary<string, string>
    {
        [nameof(StorePopup)] = "Store",
        [nameof(LevelUpPopup)] = "LevelUp",
        [nameof(VoteScreen)] = "Voting",
        [nameof(NurseryScreen)] = "MyNursery",
        [nameof(DesignScreen)] = "Challenge",
        [nameof(OutOfCurrencyPopup)] = "Store",
    };

    /// By the analytics name of the screen.
    public static IReadOnlyDictionary<string, string> ReferenceSubTypes { get; } = new Dictionary<string, string>
    {
        ["iap_store"] = "IAP_Store",
        ["item_info"] = "ItemInfoPopup",
        ["not_enough_diamonds"] = "OOC_NotEnoughDiamonds",
        ["not_enough_coins_convert"] = "OOC_NotEnoughDiamondsConvert",
        ["not_enough_coins"] = "OOC_NotEnoughCoins",
        ["not_enough_coins_coins"] = "OOC_NotEnoughCoins",
    };
}
