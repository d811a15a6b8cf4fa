using Stage;
using Tollmere;

public class TimeTests : StageTest
{
    [Fact]
    public void Time_follows_the_server_and_stands_still_within_a_frame()
    {
        Loop.UtcNow = DateTime.UnixEpoch.AddSeconds(1_000_000);
        Time.ServerOffset = 30;
        Time.SetDirty();
        Assert.Equal(1_000_030, Time.Now);
        Loop.UtcNow = DateTime.UnixEpoch.AddSeconds(1_000_005);
        Assert.Equal(1_000_030, Time.Now);
        Time.SetDirty();
        Assert.Equal(1_000_035, Time.Now);
        Frames(1, seconds: 5);
        Assert.Equal(1_000_040, Time.Now);
    }

    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(-60, "<color=#ff0000ff>-00:01:00</color>")]
    [InlineData(90061, "<color=#00ff00ff>+ 1.01:01:01</color>")]
    public void Offsets_show_their_side_by_colour(long seconds, string expected) => Assert.Equal(expected, Time.FormatOffet(seconds));

    [Fact]
    public void Calendar_times_convert_both_ways()
    {
        var noon = new DateTime(2024, 3, 7, 9, 5, 2);
        Assert.Equal("2024-3-7 09:05:02", Time.ToFormattedString(noon));
        Assert.Equal(Time.ToLong(DateTime.SpecifyKind(noon, DateTimeKind.Utc)), Time.ToLong(noon));
        Assert.Equal(noon.ToLocalTime(), Time.ToDateTime(Time.ToLong(noon)));
        Assert.Equal(new DateTime(2024, 7, 1, 7, 0, 0), Time.ConvertPSTtoUTC(new(2024, 7, 1), Time.GetPacificTimeZone()));
    }
}
