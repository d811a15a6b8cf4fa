using Hollyrest.Backend.Content;

public class ArrivalTests
{
    [Fact]
    public void On_every_day_of_a_year_something_is_new_and_nearly_everything_can_be_bought()
    {
        var newYear = new DateTime(2027, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        foreach (int number in Enumerable.Range(0, 365))
        {
            var day = newYear.AddDays(number);
            var items = Arrivals.Of(new(day.Year, day.Month, 1, 0, 0, 0, DateTimeKind.Utc));
            Assert.Contains(items, item => item.Start <= day && item.Start >= day.AddDays(-4));
            // The return date that the game shows must fall into the month in which the server sells the item again.
            Assert.Equal(2, items.Count(item => item.Returns <= day && day < item.Returns?.AddMonths(1) && Arrivals.MonthsUntilSale(item, day) == 0));
            Assert.All(items, item => Assert.False(item.SaleEnd > day));
            Assert.True(items.Count(item => item.Start > day || Arrivals.MonthsUntilSale(item, day) > 0) < items.Count / 10, $"much is missing on {day:d}");
        }
    }
}
