using Stage;

public class TimeOfDayTests : StageTest
{
    static readonly TimeSpan moment = TimeSpan.FromTicks(5);

    [Fact]
    public void In_a_test_only_frames_let_time_pass()
    {
        var start = Loop.UtcNow;
        Thread.Sleep(20);
        Assert.Equal(start, Loop.UtcNow, moment);

        Frames(60, seconds: 60);
        Assert.Equal(start.AddHours(1), Loop.UtcNow, moment);
        Assert.Equal(3600, Loop.RealTime, 0.001);
    }

    [Fact]
    public void Whoever_sets_the_time_goes_on_from_there()
    {
        var newYear = Loop.UtcNow = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(newYear, Loop.UtcNow, moment);
        Frames(1, seconds: 5);
        Assert.Equal(newYear.AddSeconds(5), Loop.UtcNow, moment);
    }
}
