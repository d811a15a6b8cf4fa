using System.Collections;

public class TimingTests : SdkTest
{
    [Fact]
    public void An_action_comes_once_in_a_while()
    {
        int done = 0;
        var clock = new AtomicReference<IClockProvider>(null);
        var greeting = new ThrottledAction(() => done++, TimeSpan.FromSeconds(10), clock);
        Assert.True(greeting.UpdateIfNeeded());
        Loop.UtcNow += TimeSpan.FromSeconds(5);
        Assert.False(greeting.UpdateIfNeeded());
        Assert.True(greeting.UpdateIfNeeded(forceUpdate: true));
        Loop.UtcNow += TimeSpan.FromSeconds(11);
        Assert.True(greeting.UpdateIfNeeded());
        Loop.UtcNow -= TimeSpan.FromDays(1);
        Assert.True(greeting.UpdateIfNeeded());
        greeting.SetCooldown(TimeSpan.Zero);
        Assert.True(greeting.UpdateIfNeeded());
        Assert.Equal(5, done);
        Assert.False(new ThrottledAction(() => done++, TimeSpan.FromSeconds(10), clock, initializeLastRun: true).UpdateIfNeeded());
    }

    [Theory]
    [InlineData(null, "5 15")]
    [InlineData("a rose", "5")]
    public void Nobody_waits_forever(string? expectation, string ends)
    {
        var seen = new List<string>();
        double begun = Loop.Now;
        CorrowinSdk.CarrierObject.Add<AldervanePlatform>().Run(Expect());
        Frames(200, 0.1);
        Assert.Equal(ends, string.Join(' ', seen));
        Assert.Equal(expectation is null ? 0 : 1, TakeErrors().Count(static line => line.Contains("Expectation failed: a rose")));

        IEnumerator Expect()
        {
            yield return new WaitUntilWithTimeout(() => Loop.Now > begun + 5, 10, expectation);
            seen.Add($"{Loop.Now - begun:0}");
            yield return new WaitUntilWithTimeout(static () => false, 10, expectation);
            seen.Add($"{Loop.Now - begun:0}");
        }
    }
}
