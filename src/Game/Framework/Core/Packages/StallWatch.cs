using System.Diagnostics;

namespace Tollmere;

/// Detects a stalled transfer. A slow transfer that still makes progress never counts as stalled.
sealed class StallWatch(WebRequest request, TimeSpan patience, TimeSpan patienceForTheFirstByte)
{
    const int MaxStalledChecks = 11;

    readonly Stopwatch timer = Stopwatch.StartNew();
    long lastBytes;

    public int StalledChecks { get; private set; }
    public long ElapsedMilliseconds => timer.ElapsedMilliseconds;

    /// Whether the transfer has stalled. Call this at regular intervals, since it counts the calls without new bytes.
    public bool IsStuck()
    {
        long bytes = request.DownloadedBytes;
        if (bytes == 0) return timer.Elapsed >= patienceForTheFirstByte;
        StalledChecks = bytes == lastBytes ? StalledChecks + 1 : 0;
        lastBytes = bytes;
        return StalledChecks >= MaxStalledChecks && timer.Elapsed >= patience;
    }
}
