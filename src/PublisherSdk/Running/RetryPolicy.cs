namespace Aldervane;

public enum BackOffStrategies { Exponential, Fixed, Polinomial, Linear }

/// Number of retries and the delays between them (backoff).
public sealed class RetryPolicy
{
    public BackOffStrategies Strategy { get; init; }

    /// 0 sets no limit.
    public int MaxRetries { get; init; }

    public TimeSpan BaseDelay { get; init; } = TimeSpan.FromSeconds(1);
    public TimeSpan MaxDelay { get; init; } = TimeSpan.MaxValue;
    public float ScaleFactor { get; init; } = 1;
    public int Exponent { get; init; }

    /// Delays of the Fixed strategy. The last one applies to all further retries.
    public IReadOnlyList<TimeSpan> Sequence { get; init; } = [];

    /// Maximum random increase of a delay (jitter), as a fraction of it, so that devices don't all retry at the same time.
    public double JitterFactor { get; init; }

    /// Whether the first retry comes at once.
    public bool FastFirst { get; init; }

    /// Types of exceptions that allow a retry. By default there are none.
    public IReadOnlyList<Type> HandledExceptions { get; init; } = [];

    public bool ShouldRetry(int numRetry) => numRetry >= 0 && (MaxRetries == 0 || numRetry < MaxRetries);

    public bool ShouldRetry(int numRetry, Exception failure) => ShouldRetry(numRetry) && HandledExceptions.Any(type => type.IsInstanceOfType(failure));

    public TimeSpan DelayTime(int numRetry)
    {
        if (numRetry < 0 || numRetry == 0 && FastFirst) return TimeSpan.Zero;
        double ticks = Ticks(numRetry) * (1 + (1 - Random.Shared.NextDouble()) * JitterFactor);
        return ticks < MaxDelay.Ticks ? TimeSpan.FromTicks((long)ticks) : MaxDelay;
    }

    double Ticks(int numRetry) => Strategy switch
    {
        BackOffStrategies.Exponential => Math.Exp(numRetry) * BaseDelay.Ticks * ScaleFactor,
        BackOffStrategies.Fixed => numRetry < Sequence.Count ? Sequence[numRetry].Ticks * ScaleFactor : Sequence[^1].Ticks,
        // TimeSpan.Seconds is only the seconds component of the base delay: a minute counts as 0.
        BackOffStrategies.Polinomial => Math.Pow(numRetry * BaseDelay.Seconds, Exponent) * TimeSpan.TicksPerSecond * ScaleFactor,
        _ => BaseDelay.Ticks * (numRetry + 1.0),
    };
}
