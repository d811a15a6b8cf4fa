using Verrow.Common.Dtos;

namespace Hollyrest.Backend.Store;

/// Purchases of one player, by which the limits of store listings are enforced.
sealed class Purchases(Database data, int player, DateTime now)
{
    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Purchases (
                Id INTEGER PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Listing TEXT NOT NULL, Time TEXT NOT NULL)
            """);
        // Migration: older databases have this listing under another name.
        data.Run($"UPDATE Purchases SET Listing = 'Starter Pack' WHERE Listing = 'First_Garden'");
        data.Run($"CREATE INDEX IF NOT EXISTS PurchasesByListing ON Purchases (Player, Listing, Time)");
    }

    public bool IsSoldOut(StoreListingSkuDto listing) => listing.PurchaseLimitPerCustomer is { } limit && Count(listing) >= limit;

    public void Add(StoreListingSkuDto listing) => data.Run($"INSERT INTO Purchases (Player, Listing, Time) VALUES ({player}, {listing.Name}, {now})");

    /// Purchased season passes, the latest first.
    public List<PurchaseTransactionDto> ListPasses(int most) => data.All(
        $"""
        SELECT Id, Listing, Time FROM Purchases WHERE Player = {player} AND Listing IN ({Assortment.Pass}, {Assortment.PassForNewcomers})
        ORDER BY Id DESC LIMIT {Math.Max(0, most)}
        """,
        row => new PurchaseTransactionDto
        {
            Id = row.GetInt32(0), Sku = row.GetString(1), UserId = player, Timestamp = row.GetDateTime(2), EstimatedCost = "0",
        });

    public PurchaseCountsDto ToResponse()
    {
        var all = data.All(
            $"SELECT Listing, COUNT(*) FROM Purchases WHERE Player = {player} GROUP BY Listing",
            static row => KeyValuePair.Create(row.GetString(0), row.GetInt32(1))).ToDictionary();
        return new()
        {
            UserStoreListingPurchaseCounts = all,
            AllTimeExternalPurchaseCounts = all,
            LimitedPurchaseCountsWithResetTime = Assortment.At(now).Limited.ToDictionary(
                static listing => listing.Name!, listing => new PurchaseCountDto { Count = Count(listing), ResetTime = LastReset(listing)?.AddDays(1) }),
        };
    }

    public int CountAll(string? listing) => Count($"SELECT COUNT(*) FROM Purchases WHERE Player = {player} AND Listing = {listing}");

    /// Number of purchases since the limit was last reset. Those with a future date, made while the clock was ahead, count on their own day.
    int Count(StoreListingSkuDto listing) => LastReset(listing) is { } reset
        ? Count($"SELECT COUNT(*) FROM Purchases WHERE Player = {player} AND Listing = {listing.Name} AND Time >= {reset} AND Time < {reset.AddDays(1)}")
        : CountAll(listing.Name);

    int Count(FormattableString sql) => data.One(sql, static row => row.GetInt32(0));

    /// Limits are reset every day at the listing's time.
    DateTime? LastReset(StoreListingSkuDto listing) => listing.PurchaseLimitReset is { } time ? (now - time).Date + time : null;
}
