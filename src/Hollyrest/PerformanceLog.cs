using System.Diagnostics;
using Stage;

namespace Hollyrest;

/// Logs performance: memory and frame times every minute, frames that kept the main thread too long, and the time from a tap until an item appears in a garden.
sealed class PerformanceLog : Component
{
    readonly Stopwatch watch = Stopwatch.StartNew(), sinceTap = Stopwatch.StartNew();
    readonly List<double> frames = [];
    int minutes, late;
    TimeSpan lastTotalGcPause;

    public TimeSpan SlowFrameThreshold { get; set; } = TimeSpan.FromMilliseconds(50);

    /// The last action, which the log names as the cause.
    public string Cause
    {
        get;
        set
        {
            field = value;
            sinceTap.Restart();
        }
    } = "";

    public override void OnCreate()
    {
        this.Listen(SceneEvent.OnItemLoaded, slot => LogItemTime(slot, "there"));
        this.Listen(DesignEvent.OnSpawnerAnimationComplete, slot => LogItemTime(slot, "grown"));
    }

    void LogItemTime(object? slot, string what)
    {
        if (slot is Spawner { Instance: { } item }) Output.Info($"toll: {item.Name} {what} {sinceTap.ElapsedMilliseconds} ms after {Cause}");
    }

    public override void OnUpdate()
    {
        frames.Add(Loop.FrameWorkTime.TotalMilliseconds);
        var pauses = GC.GetTotalPauseDuration();
        if (Loop.FrameWorkTime > SlowFrameThreshold)
        {
            late++;
            Output.Info(
                $"toll: {Loop.FrameWorkTime.TotalMilliseconds:0} ms, {(pauses - lastTotalGcPause).TotalMilliseconds:0} of them the collector's, after {Cause}");
        }
        lastTotalGcPause = pauses;
        if (watch.Elapsed.TotalMinutes >= minutes + 1) Tell(++minutes);
    }

    void Tell(int minute)
    {
        frames.Sort();
        using var self = Process.GetCurrentProcess();
        long whole = self.WorkingSet64 >> 20, committed = GC.GetGCMemoryInfo().TotalCommittedBytes >> 20, used = GC.GetTotalMemory(false) >> 20;
        string memory = $"{whole} MB, {committed} MB of them the collector's with {used} MB in use, and {GpuResource.Bytes >> 20} MB models and their pictures";
        string usual = $"{frames.Count} frames of usually {frames[frames.Count / 2]:0.0} ms, at most {frames[^1]:0} ms";
        Output.Info($"toll: minute {minute}: {memory}; {usual}; {late} beyond {SlowFrameThreshold.TotalMilliseconds} ms");
        frames.Clear();
        late = 0;
    }
}
