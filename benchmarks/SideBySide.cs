using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Benchmarks;

public static class SideBySide
{
    const int Rounds = 101;
    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(2);
    static readonly TimeSpan round = TimeSpan.FromMilliseconds(5);

    /// Returns how many times as long the first action takes as the second, as the median of several rounds. Both alternate, so that other programs on the
    /// machine slow both.
    public static double Ratio(Action ours, Action theirs, int rounds = Rounds)
    {
        var (ourRuns, theirRuns) = (RunsPerRound(ours), RunsPerRound(theirs));
        var ratios = new double[rounds];
        for (var count = 0; count < rounds; count++)
            ratios[count] = Time(ours, ourRuns) / Time(theirs, theirRuns);
        Array.Sort(ratios);
        return ratios[rounds / 2];
    }

    /// Compares the best run of each side. Meant for multithreaded work, which other programs on the machine can only make slower.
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

    /// Waits for the graphics card by reading back a pixel, so that neither side pays for the other's frame.
    public static unsafe void FinishFrame() => NativeMemory.Free(Rlgl.ReadScreenPixels(1, 1));

    /// Number of runs that fill one round. Finding it out also warms up the JIT compiler.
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
