using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

/// An attempt to pay with real money, and how it ended.
public sealed record PurchaseAnalyticsData
{
    public bool Success { get; set; }
    public string Error { get; set; } = "";
    public string PaymentType { get; set; } = "one_time";

    /// In cents.
    public long AmountUs { get; set; }
    public int AmountLocal { get; set; }
    public string? LocalCurrencyType { get; set; }
    public string? StoreSku { get; set; } = "";
    public string? GameSku { get; set; } = "";
    public string? PaymentId { get; set; } = "";
}

public static class PaymentAnalyticsData
{
    public static Report Dict => new()
    {
        ["payment_id"] = "", ["success"] = true, ["error"] = "", ["payment_type"] = "one_time", ["local_currency_type"] = "",
        ["amount_us"] = 0, ["amount_local"] = 0, ["amount_discounted"] = 0, ["amount_us_converted"] = 0,
        ["offer_id"] = "", ["store_sku"] = "", ["game_sku"] = "", ["context"] = "", ["game_transaction_id"] = "",
    };
}
