using System.Diagnostics;

namespace Tollmere;

/// Detects a stalled transfer. A slow transfer that still makes progress never counts as stalled.
sealed class StallWatch(WebRequest request, TimeSpan patience, TimeSpan patienceForTheFirstByte)
{
    const int MostStalledLooks = 11;

    readonly Stopwatch timer = Stopwatch.StartNew();
    long lastBytes;

    public int StalledLooks { get; private set; }
    public long Milliseconds => timer.ElapsedMilliseconds;

    /// Whether the transfer has stalled. Call this at regular intervals, since it counts the calls without new bytes.
    public bool IsStuck()
    {
        long bytes = request.DownloadedBytes;
        if (bytes == 0) return timer.Elapsed >= patienceForTheFirstByte;
        StalledLooks = bytes == lastBytes ? StalledLooks + 1 : 0;
        lastBytes = bytes;
        return StalledLooks >= MostStalledLooks && timer.Elapsed >= patience;
    }
}
