using System.Diagnostics;

namespace Tollmere;

/// Notices that nothing comes any more. A slow transfer may take as long as it likes.
sealed class StallWatch(WebRequest request, TimeSpan patience, TimeSpan patienceForTheFirstByte)
{
    const int MostStalledLooks = 11;

    readonly Stopwatch timer = Stopwatch.StartNew();
    long lastBytes;

    public int StalledLooks { get; private set; }
    public long Milliseconds => timer.ElapsedMilliseconds;

    /// Asked once in a while.
    public bool IsStuck()
    {
        long bytes = request.DownloadedBytes;
        if (bytes == 0) return timer.Elapsed >= patienceForTheFirstByte;
        StalledLooks = bytes == lastBytes ? StalledLooks + 1 : 0;
        lastBytes = bytes;
        return StalledLooks >= MostStalledLooks && timer.Elapsed >= patience;
    }
}
