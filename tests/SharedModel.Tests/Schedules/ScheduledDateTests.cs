using Kinloft.Common.ScheduledEvents;

namespace SharedModel.Tests.Schedules;

public class ScheduledDateTests
{
    /// The 1st is a Monday.
    static DateTime January(int day, int hour = 0) => new(2024, 1, day, hour, 0, 0);

    static readonly PeriodicScheduledDate days = new() { StartDate = January(1), Period = TimeSpan.FromDays(1), EndDate = January(4, 12) };

    [Theory]
    [InlineData(2, 15, true, 2, 0, 3, 0)]
    [InlineData(4, 6, true, 4, 0, 4, 12)]
    [InlineData(4, 12, false, 4, 0, 4, 12)]
    [InlineData(5, 0, false, 4, 0, 4, 12)]
    public void A_period_follows_the_other_until_the_last_is_cut_short(int day, int hour, bool isActive, int startDay, int startHour, int endDay, int endHour)
    {
        var now = January(day, hour);
        Assert.Equal((January(startDay, startHour), January(endDay, endHour)), days.GetActiveDates(now));
        Assert.Equal(isActive, days.IsActive(now));
    }

    [Fact]
    public void Before_the_start_the_first_period_is_still_to_come()
    {
        Assert.Equal((January(1), January(2)), days.GetActiveDates(January(1).AddDays(-1)));
        Assert.False(days.IsActive(January(1).AddTicks(-1)));
        Assert.Equal((January(2), January(3)), days.GetActiveDatesBefore(January(3, 15)));
        Assert.Equal((January(1), January(2)), days.GetActiveDatesBefore(January(1, 15)));
    }

    [Fact]
    public void A_period_of_no_length_and_one_without_a_start_are_never_on()
    {
        var none = new PeriodicScheduledDate { StartDate = January(1) };
        Assert.Equal((January(1), January(1)), none.GetActiveDates(January(9)));
        Assert.False(none.IsActive(January(1)));
        Assert.Throws<InvalidOperationException>(() => new PeriodicScheduledDate().IsActive(January(1)));
    }

    [Fact]
    public void A_side_without_a_date_is_open()
    {
        var noon = new FixedScheduledDate { StartDate = January(1, 10), EndDate = January(1, 12) };
        Assert.Equal([false, true, true, false], new[] { January(1, 9), January(1, 10), January(1, 12).AddTicks(-1), January(1, 12) }.Select(noon.IsActive));
        Assert.True(new FixedScheduledDate { StartDate = January(1) }.IsActive(January(9)));
        Assert.True(new FixedScheduledDate().IsActive(January(9)));
        Assert.True(new UnknownScheduledDate { StartDate = January(5) }.IsActive(January(1)));
    }

    [Fact]
    public void What_is_on_or_comes_next_is_current()
    {
        FixedScheduledDate first = Day(1), second = Day(2), fourth = Day(4);
        List<ScheduledDate> all = [first, second, fourth];

        Assert.Same(second, all.GetCurrentScheduledDate(January(2, 5)));
        Assert.Same(fourth, all.GetCurrentScheduledDate(January(3)));
        Assert.Same(fourth, all.GetCurrentScheduledDate(January(9)));
        Assert.Null(new List<ScheduledDate>().GetCurrentScheduledDate(January(1)));

        static FixedScheduledDate Day(int day) => new() { StartDate = January(day), EndDate = January(day + 1) };
    }
}
