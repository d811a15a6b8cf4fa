using System.Text.Json;
using System.Text.RegularExpressions;
using Aldervane.RemoteConfig;

namespace Aldervane.Analytics.RemoteConfig;

/// Analytics settings that the publisher can change remotely.
public sealed partial class AnalyticsRemoteConfig(ICorrowinPlayerPrefs playerPrefs) : IRemoteConfigProcessor
{
    const string SamplingIdKey = "XKW.Heartbeat.SamplingId", SamplingPercentage = "samplingPercentage";

    public bool HeartbeatPulseEnabled { get; private set; }
    public TimeSpan HeartbeatPulseInterval { get; private set; }

    /// A pause of this length still counts as time in the game.
    public TimeSpan HeartbeatBackfillThreshold { get; private set; }

    public bool PerformanceFPSReportingEnabled { get; private set; }
    public TimeSpan PerformanceFPSReportingInterval { get; private set; }
    public TimeSpan FlushTime { get; private set; }
    public RetryPolicy RegisterRetries { get; private set; } = new();
    public RetryPolicy SendEventsRetries { get; private set; } = new();
    public int MaxStoredBatches { get; private set; }

    /// Percentage of devices that report a stuck flush or batch sender.
    public int WatchdogPercentage { get; private set; } = 100;

    /// The events that the publisher wants to hear of; null for all.
    public IReadOnlySet<string>? FilteringEventsToTrack { get; private set; }

    public void ProcessRemoteConfig(JsonElement document)
    {
        // The sampling id is drawn once, with the first document that has any content.
        if (!playerPrefs.HasKey(SamplingIdKey) && document.EnumerateObject().Any()) playerPrefs.SetInt(SamplingIdKey, Random.Shared.Next(1, 100));
        HeartbeatPulseEnabled = document.Read("heartbeat", "enabled", true) && IsSampled(document);
        HeartbeatPulseInterval = Seconds("heartbeat", "interval", 15, 1, 60);
        HeartbeatBackfillThreshold = Seconds("heartbeat", "backfill_threshold", 60, 1, 60);
        PerformanceFPSReportingEnabled = document.Read("performance_reporting", "fps_reporting_enabled", true);
        PerformanceFPSReportingInterval = Seconds("performance_reporting", "fps_reporting_interval", 60, 1);
        FlushTime = Seconds("analytics_config", "flush_time", 120, 1);
        RegisterRetries = new()
        {
            BaseDelay = Seconds("analytics_config", "register_retry_base_delay", 0.5, 0.001),
            MaxDelay = Seconds("analytics_config", "register_retry_max_delay", 15, 0.1),
            FastFirst = true,
        };
        SendEventsRetries = new()
        {
            BaseDelay = Seconds("analytics_config", "send_events_retry_base_delay", 0.5, 0.001),
            MaxDelay = Seconds("analytics_config", "send_events_retry_max_delay", 5, 0.1),
            MaxRetries = Number("send_events_retry_max_retries", 5, most: 100),
            FastFirst = true,
        };
        MaxStoredBatches = Number("max_batches_stored", 300, most: 100_000);
        WatchdogPercentage = (int)document.Read("analytics_config", "watchdog_percent", 100, 0, 100);
        FilteringEventsToTrack = document.Read("analytics_config", "filtering_events_to_track") is { } names
            ? EventName().Matches(names).Select(static name => name.Value).ToHashSet()
            : null;

        // Excessive values are reduced to the maximum instead of being ignored. Only heartbeats have a limit of their own, above which the default applies.
        TimeSpan Seconds(string section, string key, double usual, double least, double most = double.MaxValue) =>
            TimeSpan.FromSeconds(Math.Min(document.Read(section, key, usual, least, most), 86400));
        int Number(string key, int usual, int most) => (int)Math.Min(document.Read("analytics_config", key, usual, least: 1), most);
    }

    public IEnumerable<string[]> Passing(JsonElement newDocument)
    {
        yield return ["analytics_config", "filtering_events_to_track"];
        if (newDocument.TryGetProperty("heartbeat", out _)) yield return ["heartbeat", SamplingPercentage];
    }

    /// Whether this device sends heartbeats. The publisher can limit them to a percentage, which is compared with the stored sampling id.
    bool IsSampled(JsonElement document) =>
        !document.TryGetProperty("heartbeat", out _) || document.Read("heartbeat", SamplingPercentage, 0) >= playerPrefs.GetInt(SamplingIdKey);

    [GeneratedRegex(@"[\w.-]+")]
    private static partial Regex EventName();
}
