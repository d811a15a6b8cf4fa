namespace Stage;

/// How long to wait before trying again: twice as long each time, up to a limit.
public readonly record struct DoublingPause(double Shortest, double Longest)
{
    /// The pause that follows so many others.
    public double After(int others) => Math.Min(Shortest * Math.Pow(2, others), Longest);
}
