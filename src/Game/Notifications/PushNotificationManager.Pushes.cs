using Aldervane;
using Aldervane.Common.Providers;
using Aldervane.Notification.Api.Public;

namespace Hollyrest;

// What comes in, from here and from afar.
public partial class PushNotificationManager
{
    void ListenToPublisher()
    {
        if (AldervaneServiceFactory.GetServiceIfExists<INotificationApi>() is not { } publisher) return;
        publisher.SetOnPushNotificationStatusChanged(status => _ = OnStatusChanged(status));
        publisher.SetOnNotificationReceived(OnNotificationReceived);
        publisher.SetOnNotificationOpen(OnNotificationOpened);
        publisher.SetOnPushTokenReceived(static token => EventManager.Invoke(AnalyticsEvent.OnPushNotificationTokenReceived, token));
        publisher.SetOnPushTokenRetrieveError(static error =>
        {
            EventManager.Invoke(AnalyticsEvent.OnPushNotificationTokenError, error);
            Log.LogChannel($"Push Token Retrieve Error: {error}");
        });
        publisher.SetReadyForNotificationCallbacks();
    }

    static void OnNotificationReceived(bool isRemote, Dictionary<string, object?> payload)
    {
        EventManager.Invoke(AnalyticsEvent.OnPushNotificationReceived, payload);
        Log.LogChannel($"Push Message Received. Remote: {isRemote} {JSONUtils.ToJsonString(payload)}");
    }

    /// The player has followed a notice.
    static void OnNotificationOpened(bool isRemote, Dictionary<string, object?> payload)
    {
        Window.Raise();
        try
        {
            if (payload.Get("data", "") is { } data && data.Contains(AnalyticsStrings.Notifications.Keys.IsLocal))
            {
                var notice = PushNotificationData.FromJSONString(data);
                if (GetLink(notice) is { } link) Engine.Get<LinkManager>()?.HandleLink(LinkData.UriPrefix + link);
                EventManager.Invoke(AnalyticsEvent.OnLocalNotificationOpen, notice);
            }
            else
            {
                if (JSONUtils.Parse(payload.Get("Message", "")) is not Dictionary<string, object?> message) throw new InvalidDataException("A message from afar can't be read");
                if (message.GetString("DeepLink") is { Length: > 0 } link) Engine.Get<LinkManager>()?.HandleLink(link);
                EventManager.Invoke(AnalyticsEvent.OnPushNotificationOpen, payload);
            }
            Log.LogChannel($"{(isRemote ? "Push" : "Local")} Message Open. Remote: {isRemote} {JSONUtils.ToJsonString(payload)}");
        }
        catch (Exception exception) when (exception is InvalidDataException or System.Text.Json.JsonException) { Log.LogException(exception); }
    }

    // ---- for developers ----

    void AddTools()
    {
        const string Folder = "Tests/PushNotifications";
        DebugMenu.AddButton($"{Folder}/Test", () => _ = Show(PushNotificationCreator.CreateDebugNotification()!));
        DebugMenu.AddButton($"{Folder}/ScheduleNotifications", ScheduleLocalNotifications);
        DebugMenu.AddButton($"{Folder}/PrintScheduled", static () => GetNotifications().ForEach(static notice => Log.LogChannel(notice)));
        // As if the window were minimised, until it is, or until the next time.
        DebugMenu.AddCommand("away", static _ => Loop.TellPause(!Loop.IsPaused));
    }
}
