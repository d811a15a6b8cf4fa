using Aldervane.Analytics.RemoteConfig;

namespace Aldervane.Analytics.Services;

/// Filters out events that the publisher hasn't listed, if there is a list. Mandatory events always pass.
public sealed class FilteringService(AnalyticsRemoteConfig config)
{
    static readonly HashSet<string> mandatoryEvents =
    [
        "sys.install", "sys.app_open", "sys.user_id", "sys.gti", "sys.payment", "sys.install_time",
        "sys.push_enabled", "sys.push_token_received", "sys.push_message_clicked",
        "core.player_consent", "sys.standard_properties",
    ];

    public bool ShouldTrackEvent(string eventName) =>
        config.FilteringEventsToTrack is not { } wanted || mandatoryEvents.Contains(eventName) || wanted.Contains(eventName);
}
