using System.Globalization;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Statistics about the player's purchases, in dollars. The server lists the latest purchase first.
public static class LedgerUtils
{
    const int LoyalWeeks = 4;

    /// Null for somebody who never bought anything.
    public static int? DaysSinceLastPurchase(List<PurchaseTransactionDto> ledger) =>
        ledger is [var last, ..] ? (int)Math.Round((Loop.UtcNow - last.Timestamp).TotalDays) : null;

    public static string LifetimeSpending(List<PurchaseTransactionDto> ledger) => Sum(ledger);
    public static string MonthSpending(List<PurchaseTransactionDto> ledger) =>
        Sum(ledger.Where(static purchase => purchase.Timestamp > Loop.UtcNow.AddDays(-30)));

    static string Sum(IEnumerable<PurchaseTransactionDto> purchases)
    {
        decimal sum = purchases.Sum(static purchase => decimal.Parse(purchase.EstimatedCost ?? "0", CultureInfo.InvariantCulture));
        return "$" + sum.ToString(CultureInfo.InvariantCulture);
    }

    /// In each of the last four weeks there was a purchase.
    public static bool IsLoyalPayer(List<PurchaseTransactionDto> ledger) => Enumerable.Range(1, LoyalWeeks).All(week =>
        ledger.Exists(purchase => purchase.Timestamp >= Loop.UtcNow.AddDays(-7 * week) && purchase.Timestamp < Loop.UtcNow.AddDays(7 - 7 * week)));
}
