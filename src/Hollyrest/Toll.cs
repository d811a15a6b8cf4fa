using System.Diagnostics;
using Stage;

namespace Hollyrest;

/// Tells every minute how large the game has grown, and which frames kept the main thread too long.
sealed class Toll : Component
{
    static readonly TimeSpan tooLong = TimeSpan.FromMilliseconds(50);

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly List<double> frames = [];
    int minutes, late;

    /// What was done last.
    public string Cause { get; set; } = "";

    public override void OnUpdate()
    {
        frames.Add(Loop.Worked.TotalMilliseconds);
        if (Loop.Worked > tooLong)
        {
            late++;
            Output.Info($"toll: {Loop.Worked.TotalMilliseconds:0} ms after {Cause}");
        }
        if (watch.Elapsed.TotalMinutes >= minutes + 1) Tell(++minutes);
    }

    void Tell(int minute)
    {
        frames.Sort();
        using var self = Process.GetCurrentProcess();
        Output.Info($"toll: minute {minute}: {self.WorkingSet64 >> 20} MB, {GC.GetTotalMemory(false) >> 20} MB of them the collector's; {frames.Count} frames of usually {frames[frames.Count / 2]:0.0} ms, at most {frames[^1]:0} ms; {late} beyond {tooLong.TotalMilliseconds} ms");
        frames.Clear();
        late = 0;
    }
}
