using System.Collections;

public class RetryEngineTests : SdkTest
{
    [Theory]
    [InlineData(BackOffStrategies.Exponential, 2, "2.00 5.44 14.78 15.00")]
    [InlineData(BackOffStrategies.Linear, 2, "2.00 4.00 6.00 8.00")]
    [InlineData(BackOffStrategies.Polinomial, 62, "0.00 4.00 15.00 15.00")]
    [InlineData(BackOffStrategies.Fixed, 2, "1.00 5.00 5.00 5.00")]
    public void Pauses_grow_as_the_strategy_says_but_never_too_long(BackOffStrategies strategy, int baseDelay, string expected)
    {
        var policy = new RetryPolicy
        {
            Strategy = strategy, Exponent = 2, Sequence = [TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(5)],
            BaseDelay = TimeSpan.FromSeconds(baseDelay), MaxDelay = TimeSpan.FromSeconds(15),
        };
        var pauses = Enumerable.Range(0, 4).Select(retry => FormattableString.Invariant($"{policy.DelayTime(retry).TotalSeconds:0.00}"));
        Assert.Equal(expected, string.Join(' ', pauses));
    }

    [Fact]
    public void Chance_makes_pauses_longer_never_shorter()
    {
        var policy = new RetryPolicy { BaseDelay = TimeSpan.FromSeconds(10), JitterFactor = 0.5 };
        for (int i = 0; i < 100; i++) Assert.InRange(policy.DelayTime(0).TotalSeconds, 10, 15);
        Assert.Equal(TimeSpan.MaxValue, policy.DelayTime(1000));
    }

    [Theory]
    [InlineData(RoutineResult.OK, "0", false)]
    [InlineData(RoutineResult.ERROR_NO_RETRAYABLE, "0", true)]
    [InlineData(RoutineResult.ERROR_RETRAYABLE, "0 0 3", true)]
    public void A_routine_is_tried_again_only_while_that_may_help(RoutineResult result, string attemptsAt, bool fails)
    {
        var attempts = new List<double>();
        bool hasFailed = false;
        Routines.Start(new RetryEngine(new() { MaxRetries = 2, FastFirst = true }).RunRoutine(Attempt));
        Frames(100, 0.1);
        Assert.Equal((attemptsAt, fails), (string.Join(' ', attempts.Select(static at => $"{at:0}")), hasFailed));

        IEnumerator Attempt(Action<RoutineResult, Action?> report)
        {
            attempts.Add(Loop.Now);
            yield return null;
            report(result, () => hasFailed = true);
        }
    }

    [Fact]
    public async Task Only_failures_that_were_named_are_tried_again()
    {
        int attempts = 0;
        var engine = new RetryEngine(new() { MaxRetries = 3, BaseDelay = TimeSpan.Zero, HandledExceptions = [typeof(IOException)] });
        await Assert.ThrowsAsync<InvalidOperationException>(() =>
            engine.RunAsync(() => throw (++attempts < 3 ? new FileNotFoundException() : new InvalidOperationException())));
        Assert.Equal(3, attempts);
        Assert.Throws<IOException>(() => engine.Run(() => throw new IOException($"{++attempts}")));
        Assert.Equal(7, attempts);
    }
}
