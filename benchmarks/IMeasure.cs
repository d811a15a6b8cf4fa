namespace Benchmarks;

/// One thing that must stay fast, compared with a yardstick on the same machine at the same time.
public interface IMeasure
{
    string Name { get; }

    /// The ratio that may not be passed.
    double Limit { get; }

    double Ratio();
}
