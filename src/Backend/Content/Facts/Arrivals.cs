namespace Hollyrest.Backend.Content;

/// Twice a year further looks of things, such as the flower pot in teal, come into the shops anew, a few at a time, and some things come for a month.
static class Arrivals
{
    const int MonthsBetween = 6, AtOnce = 2;

    /// The catalogue of a month: what has still to arrive in it can't be bought before.
    public static List<Item> Of(DateTime month)
    {
        int turn = (month.Year * 12 + month.Month) % MonthsBetween, days = DateTime.DaysInMonth(month.Year, month.Month);
        Item[] coming = [.. Items.All.Where(static item =>
            item is { IsKeepsake: false, Month: null, Look: not null } && Seed.Of(item) is null && !ItemCollection.OnlyThisWeek.Has(item))
            .Where((_, number) => number % MonthsBetween == turn)];
        var dates = coming.Select((item, number) => (item.Id, Date: month.AddDays(number / AtOnce * AtOnce * days / coming.Length))).ToDictionary();
        return [.. Items.All.Select(item =>
            dates.TryGetValue(item.Id, out var date) ? item with { Arrives = date } : item.Month is null ? item : Date(item, month))];
    }

    static Item Date(Item item, DateTime month)
    {
        var next = month.AddMonths(MonthsUntil(item, month));
        return item with { Arrives = next.AddMonths(-MonthsBetween), Leaves = next.AddMonths(1 - MonthsBetween), Returns = next };
    }

    /// 0 for what is in the shops.
    public static int MonthsUntil(Item item, DateTime now) => item.Month is { } its ? (its - now.Month + 2 * MonthsBetween) % MonthsBetween : 0;
}
