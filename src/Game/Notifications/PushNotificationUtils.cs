using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Moves notifications out of the nightly blackout period, and spreads them so that they don't reach all players in the same second.
public static class PushNotificationUtils
{
    public static NotificationBlackoutConfigData GetBlackoutConfigData() => Configs.Notifications.NotifBlackoutPeriod;

    public static bool IsTimeInNotificationBlackoutPeriod(DateTime dateTime) => GetBlackoutConfigData().IsBlackoutHour(dateTime.Hour);

    /// End of the blackout period that contains this time.
    public static DateTime ApplyBlackoutTime(DateTime notificationDate)
    {
        var night = GetBlackoutConfigData();
        return notificationDate.Date.AddDays(night.End < night.Start && notificationDate.Hour >= night.Start ? 1 : 0).AddHours(night.End);
    }

    public static void ApplyBlackoutTime(PushNotificationData notice)
    {
        var due = Time.ToDateTime(Time.Now + notice.Time);
        if (IsTimeInNotificationBlackoutPeriod(due)) notice.Time = Time.GetHowManySecondsFromNow(ApplyBlackoutTime(due));
    }

    public static void ApplyNotificationOffset(PushNotificationData notice, float start, float end) =>
        notice.Time += (long)(start + Random.Shared.NextSingle() * (end - start));
}
