using System.Globalization;
using Aldervane.Analytics.Api.Models.Events;
using Kinloft.Client.Services;

namespace Tollmere.Analytics;

/// Accounts elsewhere that the player ties to this one. His name and address are none of the publisher's business.
public sealed class ConnectionTracker : Tracker
{
    public override void Init()
    {
        Hear(AnalyticsEvent.OnSSOConnect, (ConnectionType type) => Track(type, "Sign In"));
        Hear(AnalyticsEvent.OnSSODisconnect, (ConnectionType type) => Track(type, "Sign Out"));
    }

    static void Track(ConnectionType type, string action)
    {
        if (AnalyticsManager.EventAPI is not { } events) return;
        events.TrackConnect(type, action, id: UserService.Instance.User?.Id.ToString(CultureInfo.InvariantCulture), action: "");
        events.TrackLogging(LoggingSource.Client, LoggingLevel.Info, action, type.Value, AnalyticsUtils.GetCurrentScreenName(), "", "");
    }
}
