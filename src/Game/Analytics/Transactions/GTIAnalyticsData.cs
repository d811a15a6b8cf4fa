using Tollmere.Econ;
using static Hollyrest.GTIAnalyticsEnums;

namespace Hollyrest;

/// All that can be said of something paid or earned.
public static class GTIAnalyticsData
{
    public static IReadOnlyDictionary<int, (string Name, string Type)> GTICurrencyMapping { get; } = new Dictionary<int, (string, string)>
    {
        [Currency.Diamonds] = ("Diamonds", "HardCurrency"),
        [Currency.Coins] = ("Coins", "SoftCurrency"),
    };

    public static Dictionary<string, string> MemoData => new()
    {
        ["coins_balance"] = "", ["diamond_balance"] = "", ["coins_spent"] = "", ["diamonds_spent"] = "", ["coins_rewarded"] = "", ["diamonds_rewarded"] = "",
    };

    public static Dictionary<string, object?> Dict => new()
    {
        ["transaction_promo_id"] = "", ["transaction_subtype_2"] = "", ["transaction_subtype"] = "", ["transaction_type"] = "", ["transaction_id"] = "",
        ["item_balance"] = "", ["item_quantity"] = "", ["item_rarity"] = "", ["item_category"] = "", ["item_name"] = "", ["item_id"] = "", ["item_instance_id"] = "",
        ["alliance_id"] = "", ["reference_event_id"] = "", ["reference_global_event_id"] = "", ["reference_play_id"] = "", ["reference_memo"] = "",
        ["reference_name"] = "", ["reference_id"] = "", ["reference_subtype_3"] = "", ["reference_subtype_2"] = "", ["reference_subtype"] = "", ["reference_type"] = "",
        ["bundle_id"] = "", ["items"] = "",
    };

    public static string? ToParam(GTITransactionType value) => Enum.GetName(value);
    public static string? ToParam(GTITransactionSubtype value) => Enum.GetName(value);
    public static string? ToParam(GTIReferenceType value) => Enum.GetName(value);
    public static string? ToParam(GTIReferenceSubtype value) => Enum.GetName(value);
    public static string? ToParam(GTIReferenceSubtype2 value) => Enum.GetName(value);
}
