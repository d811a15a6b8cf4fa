namespace Benchmarks;

/// A benchmark. Its result is a ratio to a reference that is measured on the same machine at the same time.
public interface IMeasure
{
    string Name { get; }

    /// Highest ratio with which the benchmark passes.
    double Limit { get; }

    double Ratio();
}
