using System.Diagnostics;

namespace Benchmarks;

public static class SideBySide
{
    const int Rounds = 101;
    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(2);
    static readonly TimeSpan round = TimeSpan.FromMilliseconds(5);

    /// How many times as long ours takes. Both run in turns, so that whatever else the machine does slows both.
    public static double Ratio(Action ours, Action theirs, int rounds = Rounds)
    {
        var (ourRuns, theirRuns) = (RunsPerRound(ours), RunsPerRound(theirs));
        var ratios = new double[rounds];
        for (var count = 0; count < rounds; count++)
            ratios[count] = Time(ours, ourRuns) / Time(theirs, theirRuns);
        Array.Sort(ratios);
        return ratios[rounds / 2];
    }

    /// For work that several threads share: whatever else the machine does can only make it slower, so the best turn of each side counts.
    public static double BestRatio(Func<double> ours, Func<double> theirs)
    {
        var (ourBest, theirBest) = (double.MaxValue, double.MaxValue);
        for (var count = 0; count < Rounds; count++)
        {
            ourBest = Math.Min(ourBest, ours());
            theirBest = Math.Min(theirBest, theirs());
        }
        return ourBest / theirBest;
    }

    public static double BestRatio(Action ours, Action theirs) => BestRatio(() => Time(ours, 1), () => Time(theirs, 1));

    /// Warms up as well.
    static int RunsPerRound(Action action)
    {
        var runs = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < warmUp; runs++)
            action();
        return Math.Max(1, (int)(runs * (round / warmUp)));
    }

    static double Time(Action action, int runs)
    {
        var start = Stopwatch.GetTimestamp();
        for (var run = 0; run < runs; run++)
            action();
        return Stopwatch.GetElapsedTime(start).TotalSeconds / runs;
    }
}
