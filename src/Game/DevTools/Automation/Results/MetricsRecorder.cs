namespace Aldervane.Torvane;

/// Keeps the frame rate of a whole run, a sample a second.
public sealed class MetricsRecorder : Component
{
    readonly List<float> times = [], rates = [];
    TorvaneRunMetricSet? before;
    double since;
    long frame;

    public override void OnCreate()
    {
        before = TorvaneRunMetricSet.Load();
        // Caches the time offset before the saved metrics, from which it is computed, are overwritten.
        _ = TorvaneRunMetricSet.CurrentRunTimeOffset;
        (since, frame) = (Loop.RealTime, Loop.Frame);
        Loop.Quitting += ReportImmediately;
    }

    public override void OnUpdate()
    {
        double now = Loop.RealTime;
        if (now < since + 1) return;
        times.Add((float)now);
        rates.Add((float)((Loop.Frame - frame) / (now - since)));
        (since, frame) = (now, Loop.Frame);
    }

    public override void OnDestroy() => Loop.Quitting -= ReportImmediately;

    public void ReportImmediately()
    {
        var series = new TorvaneRunMetricSet
        {
            runId = AutomationConfigProvider.RunId, metricName = "fps", clientId = AutomationConfigProvider.DeviceUdid,
            sampleTimes = [.. times], sampleValues = [.. rates],
        };
        if (AutomationConfigProvider.AutomationRunNumber > 0) series.Merge(before);
        series.Save();
    }
}
