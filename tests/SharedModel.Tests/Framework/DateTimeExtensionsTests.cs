using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class DateTimeExtensionsTests
{
    static readonly DateTime morning = new(2026, 3, 1, 10, 47, 12, DateTimeKind.Utc);

    [Fact]
    public void Dates_before_1970_count_as_its_start()
    {
        Assert.Equal(1, DateTime.UnixEpoch.AddSeconds(1.9).Epoch());
        Assert.Equal(1900, DateTime.UnixEpoch.AddSeconds(1.9).EpochMs());
        Assert.Equal(0, DateTime.UnixEpoch.AddDays(-1).EpochMs());
        Assert.Equal(-1.5, DateTime.UnixEpoch.AddSeconds(-1.5).ToEpochSeconds());
        Assert.Equal(morning, morning.Epoch().ToDateTime());
        Assert.Equal(morning.Epoch(), morning.ToLocalTime().Epoch());
    }

    [Theory]
    [InlineData(-1, -1)]
    [InlineData(0, 0)]
    [InlineData(TimeSpan.TicksPerDay - 1, 0)]
    [InlineData(TimeSpan.TicksPerDay, 1)]
    public void Whole_periods_are_counted(long ticks, long expected) =>
        Assert.Equal(expected, morning.AddTicks(ticks).GetInterval(morning, TimeSpan.FromDays(1)));

    [Fact]
    public void Dates_are_cut_down_to_whole_spans()
    {
        Assert.Equal(0, morning.GetInterval(morning.AddDays(-1), TimeSpan.Zero));
        Assert.Equal(morning, morning.AddTicks(9999).Truncate(TimeSpan.FromMilliseconds(1)));
        Assert.Equal(morning.Date.AddHours(10.75), morning.AlignWithMidnight(TimeSpan.FromMinutes(15)));
        Assert.Equal(morning.Date.AddHours(7), morning.AlignWithMidnight(TimeSpan.FromHours(7)));
        Assert.Equal(morning, morning.AlignWithMidnight(TimeSpan.Zero));
        Assert.Equal(morning.AddDays(2), morning.AddDays(2.9).GetStartOfEpochInterval(morning, TimeSpan.FromDays(1)));
    }

    [Fact]
    public void Pacific_time_knows_its_summer()
    {
        Assert.Equal(new DateTime(2026, 1, 1, 4, 0, 0), new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc).UtcToPst());
        Assert.Equal(new DateTime(2026, 7, 1, 11, 0, 0), new DateTime(2026, 7, 1, 4, 0, 0).PstToUtc());
        Assert.Equal(morning, morning.PstToUtc());
    }

    [Theory]
    [InlineData(-5, "0 seconds ago", "in 5 seconds")]
    [InlineData(0, "0 seconds ago", "now")]
    [InlineData(59, "59 seconds ago", "now")]
    [InlineData(45 * 60, "an hour ago", "now")]
    [InlineData(36 * 3600, "Yesterday", "now")]
    [InlineData(45 * 86400, "1 months ago", "now")]
    [InlineData(800 * 86400, "2 years ago", "now")]
    [InlineData(-3 * 86400, "0 seconds ago", "in 3 days")]
    public void Spans_read_as_people_say_them(int secondsAgo, string elapsed, string remaining)
    {
        Assert.Equal(elapsed, morning.HumanTimeElapsed(morning.AddSeconds(-secondsAgo)));
        Assert.Equal(remaining, morning.HumanTimeRemaining(morning.AddSeconds(-secondsAgo)));
    }

    [Fact]
    public void Ranges_of_time_have_ends()
    {
        Assert.True(morning.Between(morning, morning.AddSeconds(1)));
        Assert.False(morning.Between(morning.AddSeconds(-1), morning));
        Assert.True(morning.IsNear(morning.AddSeconds(-1)));
        Assert.False(morning.IsNear(morning.AddSeconds(1).AddTicks(1)));
        Assert.False(TimeSpan.FromSeconds(3).IsNear(TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(1)));
        Assert.True(morning.AreMillisecondsEqual(morning.AddTicks(9999)));
        Assert.Equal(new TimeSpan(10, 47, 12), morning.TimeSinceStartOfDay());
    }
}
