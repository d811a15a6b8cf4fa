using Aldervane.Analytics.Api.Internal;
using Aldervane.Analytics.RemoteConfig;

namespace Aldervane.Analytics.Performance;

/// Measures the frame rate and reports it periodically.
public sealed class FpsRecorderServiceBehaviour(IEngineFacade engineFacade, AnalyticsEventApi events, AnalyticsRemoteConfig config)
    : AbstractServiceBehaviour(engineFacade)
{
    int samples, missed;
    double sum, sumOfSquares, highest, lowest, periodEnd;
    double? lastFrameTime;
    bool isRecording;

    public override int Priority() => 20001;

    /// Called once the remote settings are known, since they define the reporting interval.
    public void StartRecording()
    {
        if (config.PerformanceFPSReportingEnabled) (isRecording, samples) = (true, 0);
    }

    public override void OnFrame()
    {
        // Frames of a minimised window are left out: they are few, and nobody sees them.
        if (Loop.IsPaused)
        {
            lastFrameTime = null;
            return;
        }
        // Real time, since the loop limits the duration of long frames.
        double now = Loop.RealTime, seconds = now - lastFrameTime ?? 0;
        lastFrameTime = now;
        if (!isRecording || seconds <= 0) return;
        if (samples == 0)
            (sum, sumOfSquares, highest, lowest, missed, periodEnd) = (0, 0, 0, double.MaxValue, 0, now + config.PerformanceFPSReportingInterval.TotalSeconds);
        double fps = 1 / seconds;
        samples++;
        if (fps < Loop.TargetFrameRate) missed++;
        (highest, lowest) = (Math.Max(highest, fps), Math.Min(lowest, fps));
        (sum, sumOfSquares) = (sum + fps, sumOfSquares + fps * fps);
        if (now > periodEnd && samples > 1) Report();
    }

    void Report()
    {
        double average = sum / samples, deviation = Math.Sqrt(Math.Max(0, sumOfSquares - sum * average) / (samples - 1));
        events.TrackFpsRecorder(average, highest, lowest, samples, deviation, (double)missed / samples);
        samples = 0;
    }
}
