using Hollyrest;
using Stage;
using Verrow.Common.Dtos;

public class LedgerTests : StageTest
{
    static List<PurchaseTransactionDto> Bought(params int[] daysAgo) =>
        [.. daysAgo.Select(static days => new PurchaseTransactionDto { Timestamp = Loop.UtcNow.AddDays(-days), EstimatedCost = "4.99" })];

    [Theory]
    [InlineData("$9.98", "$4.99", false, 3, 3, 31)]
    [InlineData("$19.96", "$19.96", true, 1, 1, 8, 15, 22)]
    [InlineData("$0", "$0", false, null)]
    public void What_was_spent(string ever, string lately, bool isLoyal, int? days, params int[] daysAgo)
    {
        var ledger = Bought(daysAgo);
        Assert.Equal((ever, lately), (LedgerUtils.LifetimeSpending(ledger), LedgerUtils.MonthSpending(ledger)));
        Assert.Equal((isLoyal, days), (LedgerUtils.IsLoyalPayer(ledger), LedgerUtils.DaysSinceLastPurchase(ledger)));
    }
}
