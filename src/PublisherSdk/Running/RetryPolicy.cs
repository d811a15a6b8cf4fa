namespace Aldervane;

public enum BackOffStrategies { Exponential, Fixed, Polinomial, Linear }

/// How often something is tried again, and after which pauses.
public sealed class RetryPolicy
{
    public BackOffStrategies Strategy { get; init; }

    /// 0 sets no limit.
    public int MaxRetries { get; init; }

    public TimeSpan BaseDelay { get; init; } = TimeSpan.FromSeconds(1);
    public TimeSpan MaxDelay { get; init; } = TimeSpan.MaxValue;
    public float ScaleFactor { get; init; } = 1;
    public int Exponent { get; init; }

    /// The fixed pauses. The last one lasts.
    public IReadOnlyList<TimeSpan> Sequence { get; init; } = [];

    /// By how much of itself a pause may grow by chance, so that not all devices come back at once.
    public double JitterFactor { get; init; }

    /// Whether the first retry comes at once.
    public bool FastFirst { get; init; }

    /// After which failures it is tried again; by itself, after none.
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
        // Of the base delay, only the seconds beside its minutes count.
        BackOffStrategies.Polinomial => Math.Pow(numRetry * BaseDelay.Seconds, Exponent) * TimeSpan.TicksPerSecond * ScaleFactor,
        _ => BaseDelay.Ticks * (numRetry + 1.0),
    };
}
