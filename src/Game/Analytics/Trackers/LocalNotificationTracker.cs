using static Hollyrest.AnalyticsStrings.Notifications;

namespace Tollmere.Analytics;

public sealed class LocalNotificationTracker : Tracker
{
    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnLocalNotificationSent, (PushNotificationData notice) => Track(notice, "sent"));
        ListenTo(AnalyticsEvent.OnLocalNotificationOpen, (PushNotificationData notice) => Track(notice, "opened"));
    }

    static void Track(PushNotificationData notice, string action)
    {
        notice[Keys.ActionType] = action;
        notice[Keys.MetaData] = JSONUtils.ToJsonString(notice.Metadata);
        notice[Keys.Platform] = Device.IsAndroidDevice ? "android" : Device.IsIosDevice ? "ios" : "desktop";
        notice[Keys.MessageCopy] = notice.Copy;
        notice.AnalyticsData.TryAdd(Keys.MessageType, "unknown");
        Send("local_notification", notice.AnalyticsData);
    }
}
