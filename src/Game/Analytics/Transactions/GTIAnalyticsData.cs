using System.Globalization;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GTIAnalyticsEnums;

namespace Hollyrest;

/// Fields and values of the analytics events for purchases and rewards.
public static class GTIAnalyticsData
{
    public static IReadOnlyDictionary<int, (string Name, string Type)> GTICurrencyMapping { get; } = new Dictionary<int, (string, string)>
    {
        [Currency.Diamonds] = ("Diamonds", "HardCurrency"),
        [Currency.Coins] = ("Coins", "SoftCurrency"),
    };

    /// Memo with the player's balances, and with the costs and rewards of a transaction.
    public static Dictionary<string, string> MemoData(List<LineItem> costs, List<LineItem> rewards) => new()
    {
        ["coins_balance"] = AnalyticsUtils.GTI.GetCurrencyAmount(Currency.Coins),
        ["diamond_balance"] = AnalyticsUtils.GTI.GetCurrencyAmount(Currency.Diamonds),
        ["coins_spent"] = Count(costs, Currency.Coins),
        ["diamonds_spent"] = Count(costs, Currency.Diamonds),
        ["coins_rewarded"] = Count(rewards, Currency.Coins),
        ["diamonds_rewarded"] = Count(rewards, Currency.Diamonds),
    };

    static string Count(List<LineItem> items, int currency) =>
        items.Find(item => item.id == currency).c is >= 1 and var count ? count.ToString(CultureInfo.InvariantCulture) : "";

    public static Dictionary<string, object?> Dict => new()
    {
        ["transaction_promo_id"] = "", ["transaction_subtype_2"] = "", ["transaction_subtype"] = "", ["transaction_type"] = "", ["transaction_id"] = "",
        ["item_balance"] = "", ["item_quantity"] = "", ["item_rarity"] = "", ["item_category"] = "",
        ["item_name"] = "", ["item_id"] = "", ["item_instance_id"] = "", ["alliance_id"] = "",
        ["reference_event_id"] = "", ["reference_global_event_id"] = "", ["reference_play_id"] = "", ["reference_memo"] = "",
        ["reference_name"] = "", ["reference_id"] = "",
        ["reference_subtype_3"] = "", ["reference_subtype_2"] = "", ["reference_subtype"] = "", ["reference_type"] = "",
        ["bundle_id"] = "", ["items"] = "",
    };

    public static string? ToParam(GTITransactionType value) => Enum.GetName(value);
    public static string? ToParam(GTITransactionSubtype value) => Enum.GetName(value);
    public static string? ToParam(GTIReferenceType value) => Enum.GetName(value);
    public static string? ToParam(GTIReferenceSubtype value) => Enum.GetName(value);
    public static string? ToParam(GTIReferenceSubtype2 value) => Enum.GetName(value);
}
