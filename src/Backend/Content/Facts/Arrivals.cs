namespace Hollyrest.Backend.Content;

/// Dates at which items arrive in the shops: a variant, such as the teal flower pot, is new again every half year, and seasonal items are for sale for a month.
static class Arrivals
{
    const int CycleMonths = 6, ItemsPerDate = 2;

    /// The catalogue of a month. Items can't be bought before their date of arrival.
    public static List<Item> Of(DateTime month)
    {
        int turn = (month.Year * 12 + month.Month) % CycleMonths, days = DateTime.DaysInMonth(month.Year, month.Month);
        Item[] coming = [.. Items.All.Where(static item =>
            item is { IsKeepsake: false, Month: null, Look: not null } && Seed.Of(item) is null && !ItemCollection.OnlyThisWeek.Has(item))
            .Where((_, number) => number % CycleMonths == turn)];
        var dates = coming.Select((item, number) => (item.Id, Date: month.AddDays(number / ItemsPerDate * ItemsPerDate * days / coming.Length))).ToDictionary();
        return [.. Items.All.Select(item =>
            dates.TryGetValue(item.Id, out var date) ? item with { ArrivalDate = date } : item.Month is null ? item : Date(item, month))];
    }

    static Item Date(Item item, DateTime month)
    {
        var next = month.AddMonths(MonthsUntilSale(item, month));
        return item with { ArrivalDate = next.AddMonths(-CycleMonths), SaleEnd = next.AddMonths(1 - CycleMonths), Returns = next };
    }

    /// Months until the item is for sale; 0 while it is.
    public static int MonthsUntilSale(Item item, DateTime now) => item.Month is { } its ? (its - now.Month + 2 * CycleMonths) % CycleMonths : 0;
}
