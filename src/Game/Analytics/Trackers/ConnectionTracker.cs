using System.Globalization;
using Aldervane.Analytics.Api.Models.Events;
using Kinloft.Client.Services;

namespace Tollmere.Analytics;

/// Reports when the player connects or disconnects an account of another service.
public sealed class ConnectionTracker : Tracker
{
    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnSSOConnect, (ConnectionType type) => Track(type, "Sign In"));
        ListenTo(AnalyticsEvent.OnSSODisconnect, (ConnectionType type) => Track(type, "Sign Out"));
    }

    static void Track(ConnectionType type, string action)
    {
        if (AnalyticsManager.EventAPI is not { } events) return;
        var user = UserService.Instance.User;
        var named = CanSendPersonalData ? user : null;
        events.TrackConnect(type, action, named?.Name, lastName: "", gender: "", birthday: "", named?.Email,
            id: user?.Id.ToString(CultureInfo.InvariantCulture), action: "");
        events.TrackLogging(LoggingSource.Client, LoggingLevel.Info, action, type.Value, AnalyticsUtils.GetCurrentScreenName(), "", "");
    }
}
