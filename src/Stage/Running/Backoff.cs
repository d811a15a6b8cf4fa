namespace Stage;

/// Exponential backoff: the delay before a retry doubles each time, up to a limit. The unit is the caller's.
public readonly record struct Backoff(double Shortest, double Longest)
{
    /// The delay that follows the given number of earlier ones.
    public double After(int others) => Math.Min(Shortest * Math.Pow(2, others), Longest);
}
