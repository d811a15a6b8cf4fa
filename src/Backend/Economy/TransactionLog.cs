using System.Text.Json;
using System.Text.Json.Serialization;
using Hollyrest.Backend.Publisher;
using Verrow.Common.Achievements;
using Verrow.Common.Ads;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;
using Verrow.Common.OneTreePlanted;
using Verrow.Common.Store;
using Verrow.Common.Vote;

namespace Hollyrest.Backend.Economy;

/// Shows the ledger as analytics events. The game doesn't send these events, but adds their data to the requests that change an inventory.
static class TransactionLog
{
    const string Name = "economy.transaction";

    static readonly JsonSerializerOptions options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    };

    /// Analytics data of a request as JSON, or null.
    public static string? GetAnalyticsData(Request request)
    {
        object? record = request switch
        {
            PurchaseRequest purchase => purchase.AnalyticsData,
            StoreExchangeRequest exchange => exchange.VerrowAnalyticsData,
            VerrowInventoryBuyRequest purchase => purchase.VerrowAnalyticsData,
            SubmitEntryRequest entry => entry.VerrowAnalyticsData,
            SubmitVoteRequest votes => votes.AnalyticsData,
            AchievementRewardsRequest claim => claim.VerrowAnalyticsData,
            OneTreePlantedClaimRequest claim => claim.VerrowAnalyticsData,
            ClaimVideoIncentiveRequest claim => claim.VerrowAnalyticsData,
            _ => null,
        };
        return record is null ? null : JsonSerializer.Serialize(record, record.GetType(), options);
    }

    public static List<LoggedEvent> List(Database data, string word) => !Name.Contains(word) ? [] : data.All(
        $"SELECT Time, Player, Commodity, Change, Balance, Type, Reference, Record FROM Ledger WHERE Change <> 0 ORDER BY Id",
        static row => new LoggedEvent(row.GetDateTime(0), 0, Name, $"{row.GetInt32(1)}", Read(
            Commodities.Find(row.GetString(2))?.PluralName ?? row.GetString(2), row.GetInt64(3), row.GetInt64(4),
            row.TextOrNull(5), row.TextOrNull(6), row.TextOrNull(7))));

    static Dictionary<string, JsonElement> Read(string what, long change, long balance, string? reason, string? about, string? record)
    {
        var told = new Dictionary<string, JsonElement>
        {
            ["what"] = Element(what), ["change"] = Element(change), ["balance"] = Element(balance), ["reason"] = Element(reason), ["about"] = Element(about),
        };
        foreach (var (key, value) in record is null ? [] : JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(record)!)
            if (value is not { ValueKind: JsonValueKind.String } || value.GetString() is { Length: > 0 }) told[key] = value;
        // A submitted garden has the same data for its reward as for the items that it uses up.
        if (change > 0 && told.TryGetValue("transaction_type", out var type) && type.ValueEquals("Consume")) told["transaction_type"] = Element("Earn");
        return told;

        static JsonElement Element<T>(T value) => JsonSerializer.SerializeToElement(value);
    }
}
