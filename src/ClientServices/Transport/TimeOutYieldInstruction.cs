using Stage;

namespace Kinloft.Client.Services;

/// Watches a transfer. The wait is over when the transfer is done, when no byte has moved for too long, when it is cancelled and when the game shuts down.
public sealed class TimeOutYieldInstruction(float networkTimeoutSeconds, bool canCancel) : Wait, IDisposable
{
    static readonly HashSet<TimeOutYieldInstruction> activeInstances = [];
    static readonly SlowNetworkStatusChangedEvent slowNetworkStatusChangedEvent = new();
    static bool hasWarnedSlowNetwork;

    WebRequest? webRequest;
    double startTime, lastByteTime;
    long uploadedBytes, downloadedBytes;
    float reportedProgress;

    public bool IsCanceled { get; private set; }
    public bool TimedOut { get; private set; }

    /// Called with the progress of the download, from 0 to 1, whenever it has increased.
    public Action<float>? DownloadProgressMonitor { get; set; }

    /// In seconds.
    public double TotalTime => Loop.UnscaledNow - startTime;

    public override bool IsOver
    {
        get
        {
            if (webRequest is null) return true;
            if (IsCanceled) webRequest.Abort();
            if (!IsCanceled && !KinloftServices.IsShuttingDown && !webRequest.IsDone && !IsStalled(webRequest)) return false;
            if (webRequest.IsDone && hasWarnedSlowNetwork) RaiseSlowNetworkChanged(false);
            Dispose();
            return true;
        }
    }

    public void WaitForRequest(WebRequest request)
    {
        webRequest = request;
        startTime = lastByteTime = Loop.UnscaledNow;
        (uploadedBytes, downloadedBytes, reportedProgress) = (0, 0, 0);
        IsCanceled = TimedOut = false;
        activeInstances.Add(this);
    }

    /// Removes the instance from those that CancelAll cancels. Needed if nobody waits for the end of the transfer.
    public void Dispose() => activeInstances.Remove(this);

    public void Cancel() => IsCanceled |= canCancel;

    public static void CancelAll()
    {
        foreach (var watch in activeInstances) watch.Cancel();
    }

    bool IsStalled(WebRequest request)
    {
        Measure(request);
        double idle = Loop.UnscaledNow - lastByteTime;
        if (!hasWarnedSlowNetwork && idle > KinloftServices.SlowNetworkWarningThresholdSeconds) RaiseSlowNetworkChanged(true);
        return TimedOut = idle >= networkTimeoutSeconds;
    }

    void Measure(WebRequest request)
    {
        if (request.UploadedBytes == uploadedBytes && request.DownloadedBytes == downloadedBytes) return;
        (uploadedBytes, downloadedBytes, lastByteTime) = (request.UploadedBytes, request.DownloadedBytes, Loop.UnscaledNow);
        if (request.Progress <= reportedProgress) return;
        reportedProgress = request.Progress;
        DownloadProgressMonitor?.Invoke(reportedProgress);
    }

    void RaiseSlowNetworkChanged(bool isSlow)
    {
        hasWarnedSlowNetwork = isSlow;
        slowNetworkStatusChangedEvent.IsNetworkSlow = isSlow;
        slowNetworkStatusChangedEvent.NetworkRequest = webRequest;
        slowNetworkStatusChangedEvent.OfflineReason = isSlow ? SlowNetworkOfflineReason.NoResponseWithinThresholdSeconds : null;
        DomainEvents.Raise(slowNetworkStatusChangedEvent);
    }

    public static class SlowNetworkOfflineReason
    {
        public const string NoResponseWithinThresholdSeconds = nameof(NoResponseWithinThresholdSeconds);
    }
}
