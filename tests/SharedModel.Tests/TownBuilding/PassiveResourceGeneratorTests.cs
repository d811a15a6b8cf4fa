using Kinloft.Common.ResourceGeneration;
using static Kinloft.Common.ResourceGeneration.PassiveResourceCalculatorHelpers;

namespace SharedModel.Tests.TownBuilding;

public class PassiveResourceGeneratorTests
{
    static readonly DateTime now = new(2024, 5, 1, 12, 0, 0);

    [Theory]
    [InlineData(200, 3, 20)]
    [InlineData(509, 8, 29)]
    [InlineData(510, 8, 0)]
    [InlineData(2880, 8, 0)]
    [InlineData(-1, -1, 59)]
    [InlineData(null, 8, 0)]
    public void A_generator_works_until_it_is_full(int? minutesAgo, int intervals, int minutesIntoTheNext)
    {
        var hourly = new PassiveResourceGenerator { Interval = TimeSpan.FromHours(1), Capacity = TimeSpan.FromMinutes(510) };
        DateTime? epoch = minutesAgo is { } ago ? now.AddMinutes(-ago) : null;
        Assert.Equal(intervals, GetElapsedIntervals(hourly, now, epoch));
        Assert.Equal(TimeSpan.FromMinutes(minutesIntoTheNext), GetTimeElapsedInInterval(hourly, now, epoch));
    }

    [Fact]
    public void Without_an_interval_nothing_is_produced()
    {
        var idle = new PassiveResourceGenerator { Capacity = TimeSpan.FromDays(1) };
        Assert.Equal(0, GetElapsedIntervals(idle, now, now.AddDays(-1)));
        Assert.Equal(TimeSpan.Zero, GetTimeElapsedInInterval(idle, now, now.AddDays(-1)));
    }

    [Theory]
    [InlineData(3, 0.5, 1)]
    [InlineData(1, 0.5, null)]
    [InlineData(-1, 5, null)]
    [InlineData(8, 2.25, 18)]
    public void Only_whole_units_are_given_and_none_is_taken(long intervals, double rate, int? quantity)
    {
        var well = new LinearCommodityResourceGenerator { CommodityKey = "water", Rate = (decimal)rate };
        Assert.Equal(quantity, well.Calculate(intervals)?.Single().Quantity);
    }
}
