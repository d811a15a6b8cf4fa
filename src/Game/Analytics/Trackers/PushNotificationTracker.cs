namespace Tollmere.Analytics;

/// Messages from outside, and whether the device can get any.
public sealed class PushNotificationTracker : Tracker
{
    public override void Init()
    {
        Hear(AnalyticsEvent.OnPushNotificationReceived, (Dictionary<string, object?> payload) =>
            Track("sys.push_message_received", PushNotificationAnalyticsData.ReceivedDict, payload));
        Hear(AnalyticsEvent.OnPushNotificationOpen, (Dictionary<string, object?> payload) =>
            Track("sys.push_message_clicked", PushNotificationAnalyticsData.ClickedDict, payload));
        Hear(AnalyticsEvent.OnPushNotificationTokenReceived, token =>
            Send("sys.push_token_received", PushNotificationAnalyticsData.TokenDict(token as string)));
        Hear(AnalyticsEvent.OnPushNotificationTokenError, error =>
            Send("sys.push_message_error", PushNotificationAnalyticsData.ErrorDict(GlobalData.UserId, error as string)));
    }

    static void Track(string eventName, Dictionary<string, object?> report, Dictionary<string, object?> payload)
    {
        if (payload.TryGetValue("msg", out object? message)) report["message_id"] = message as string;
        foreach (string key in report.Keys.ToList())
        {
            if (!payload.TryGetValue(key, out object? value)) continue;
            report[key] = value is Dictionary<string, object?> ? JSONUtils.ToJsonString(value) : value as string;
        }
        if (payload.TryGetValue("execution_id", out object? execution) && execution is not null) report["execution_id"] = $"{execution}";
        Send(eventName, report);
    }
}
