namespace Hollyrest.Backend.Content;

/// Further looks of things, such as the flower pot in teal, come into the shops anew twice a year, a few at a time.
static class Arrivals
{
    const int MonthsBetween = 6, AtOnce = 3;

    /// The catalogue of a month: what has still to arrive in it can't be bought before.
    public static List<Item> Of(DateTime month)
    {
        int turn = (month.Year * 12 + month.Month) % MonthsBetween, days = DateTime.DaysInMonth(month.Year, month.Month);
        Item[] coming = [.. Items.All.Where(static item => !item.IsKeepsake && item.Look is not null && Seed.Of(item) is null && !ItemCollection.OnlyThisWeek.Has(item)).Where((_, number) => number % MonthsBetween == turn)];
        var dates = coming.Select((item, number) => (item.Id, Date: month.AddDays(number / AtOnce * AtOnce * days / coming.Length))).ToDictionary();
        return [.. Items.All.Select(item => dates.TryGetValue(item.Id, out var date) ? item with { Arrives = date } : item)];
    }
}
