using System.Globalization;

namespace Tollmere.Analytics;

/// Reports push notifications and the device's push token.
public sealed class PushNotificationTracker : Tracker
{
    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnPushNotificationReceived, (Dictionary<string, object?> payload) =>
            Track("sys.push_message_received", PushNotificationAnalyticsData.ReceivedDict, payload));
        ListenTo(AnalyticsEvent.OnPushNotificationOpen, (Dictionary<string, object?> payload) =>
            Track("sys.push_message_clicked", PushNotificationAnalyticsData.ClickedDict, payload));
        ListenTo(AnalyticsEvent.OnPushNotificationTokenReceived, token =>
            Send("sys.push_token_received", PushNotificationAnalyticsData.TokenDict(token as string)));
        ListenTo(AnalyticsEvent.OnPushNotificationTokenError, error =>
            Send("sys.push_message_error", PushNotificationAnalyticsData.ErrorDict(GlobalData.UserId, error as string)));
    }

    /// Sends the fields of a notification as strings. Missing fields get their default value, or are left out if they have none.
    static void Track(string eventName, Dictionary<string, object?> usual, Dictionary<string, object?> payload)
    {
        if (payload.TryGetValue("msg", out object? message)) usual["message_id"] = message as string;
        var report = new Dictionary<string, object?>();
        foreach (string key in (string[])["message_id", "campaign_id", "execution_id", "subcampaign_id", "metadata"])
            if (payload.GetValueOrDefault(key) is { } value)
                report[key] = value as string ?? (key == "metadata" ? JSONUtils.ToJsonString(value) : Convert.ToString(value, CultureInfo.InvariantCulture));
            else if (usual.TryGetValue(key, out object? instead)) report[key] = instead;
        Send(eventName, report);
    }
}
