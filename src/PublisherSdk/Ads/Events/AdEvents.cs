using Aldervane.Ads.Config;
using Aldervane.Analytics;
using Aldervane.Analytics.Models;

namespace Aldervane.Ads.Events;

/// Analytics events for ads. Each is sent as "sys." and its name in lower case.
public enum EventType
{
    NONE,
    AD_INIT_COMPLETED, AD_GDPR_GRANTED, AD_GDPR_REVOKED,
    AD_LOAD_REQUESTED, AD_LOADED, AD_LOAD_FAILED,
    AD_DISPLAY_REQUESTED, AD_WILL_DISPLAY, AD_DISPLAYED, AD_DISPLAY_FAILED,
    AD_DISMISSED, AD_CLICKED, AD_REWARDED,
    AD_LOAD_OPP_SKIPPED, AD_DISPLAY_OPP_SKIPPED, AD_COMPETITION,
}

/// Sends analytics events for ads. Sessions that aren't sampled only send the mandatory ones.
public sealed class AdEvents(AdsConfig config)
{
    readonly Lazy<bool> isSessionTracked = new(() =>
        AdsInternalConfig.GetEventsSamplingRatio(config.AdsEventsSamplingRatio) is > 0 and var ratio && Random.Shared.NextDouble() <= ratio);

    public bool IsSessionTracked => isSessionTracked.Value;

    public void Send(EventType type, params IEnumerable<(string Key, object? Value)> values)
    {
        string name = $"sys.{Lower(type)}";
        if (!IsSessionTracked && !AdsInternalConfig.GetEventsMandatory(config.AdsEventsMandatory).Contains(name)) return;
        var parameters = values.ToDictionary(static one => one.Key, static one => one.Value is Enum value ? Lower(value) : one.Value);
        AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent(name, parameters, EventPriority.High);
    }

    public static string Network(string? network) => string.IsNullOrEmpty(network) ? "unknown" : network.ToLowerInvariant();

    static string Lower(Enum value) => value.ToString().ToLowerInvariant();
}
