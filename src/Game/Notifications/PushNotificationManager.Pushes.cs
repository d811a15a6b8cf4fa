using Aldervane;
using Aldervane.Common.Providers;
using Aldervane.Notification.Api.Public;
using Kinloft.Client.Services;
using Verrow.Common.PushNotifications;

namespace Hollyrest;

// Receives push messages, and handles clicks on all notifications.
public partial class PushNotificationManager
{
    /// The publisher's SDK, once this class listens to it. The SDK outlives a restart of the game, and would call a listener twice that is added again.
    static INotificationApi? subscribedApi;

    void ListenToPublisher()
    {
        // Desktops have no push service, so push messages arrive over the connection to the game's server.
        var desktop = IPushMessages.Current as DesktopPushMessages;
        if (desktop is not null)
            this.Listen<PushMessageEvent>(message => desktop.Deliver(message.Title ?? "", message.Text ?? "", message.Content ?? "", IsNotifEnabled));
        if (AldervaneServiceFactory.GetServiceIfExists<INotificationApi>() is not { } publisher || publisher == subscribedApi) return;
        subscribedApi = publisher;
        publisher.SetOnPushNotificationStatusChanged(static status =>
        {
            if (Engine.Get<PushNotificationManager>() is { } manager && status != manager.nativeAnswer) _ = manager.OnStatusChanged(status);
        });
        publisher.SetOnNotificationReceived(OnNotificationReceived);
        publisher.SetOnNotificationOpen(OnNotificationOpened);
        publisher.SetOnPushTokenReceived(static token => EventManager.Invoke(AnalyticsEvent.OnPushNotificationTokenReceived, token));
        publisher.SetOnPushTokenRetrieveError(static error =>
        {
            EventManager.Invoke(AnalyticsEvent.OnPushNotificationTokenError, error);
            Log.LogChannel($"Push Token Retrieve Error: {error}");
        });
        publisher.SetReadyForNotificationCallbacks();
        desktop?.Connect();
    }

    static void OnNotificationReceived(bool isRemote, Dictionary<string, object?> payload)
    {
        EventManager.Invoke(AnalyticsEvent.OnPushNotificationReceived, payload);
        Log.LogChannel($"Push Message Received. Remote: {isRemote} {JSONUtils.ToJsonString(payload)}");
    }

    /// The player has clicked on a notification: opens the screen that it links to.
    static void OnNotificationOpened(bool _, Dictionary<string, object?> payload)
    {
        Window.Raise();
        try
        {
            string data = payload.GetString("data") ?? "";
            bool isLocal = data.Contains(AnalyticsStrings.Notifications.Keys.IsLocal);
            if (isLocal)
            {
                var notice = PushNotificationData.FromJSONString(data);
                if (GetLink(notice) is { } link) Engine.Get<LinkManager>()?.HandleLink(LinkData.UriPrefix + link);
                EventManager.Invoke(AnalyticsEvent.OnLocalNotificationOpen, notice);
            }
            else
            {
                if (JSONUtils.Parse(payload.Get("Message", "")) is not Dictionary<string, object?> message)
                    throw new InvalidDataException("A message from afar can't be read");
                if (message.GetString("DeepLink") is { Length: > 0 } link) Engine.Get<LinkManager>()?.HandleLink(link);
                EventManager.Invoke(AnalyticsEvent.OnPushNotificationOpen, payload);
            }
            Log.LogChannel($"{(isLocal ? "Local" : "Push")} Message Open. Remote: {!isLocal} {JSONUtils.ToJsonString(payload)}");
        }
        catch (Exception exception) when (exception is InvalidDataException or System.Text.Json.JsonException) { Log.LogException(exception); }
    }

    // ---- for developers ----

    void AddTools()
    {
        const string Folder = "Tests/PushNotifications";
        DebugMenu.AddButton($"{Folder}/Test", () => Schedule(PushNotificationCreator.CreateDebugNotifications()));
        DebugMenu.AddButton($"{Folder}/ScheduleNotifications", ScheduleLocalNotifications);
        DebugMenu.AddButton($"{Folder}/PrintScheduled", static () => GetNotifications().ForEach(static notice => Log.LogChannel(notice)));
        DebugMenu.AddButton($"{Folder}/ChallengeInProgress", static () => Print("---- ChallengeInProgress", GetChallengeInProgressNotifications()));
        DebugMenu.AddButton($"{Folder}/ChallengeResult", static () =>
        {
            Print("---- ChallengeResult\n-- Challenge Entries", UnfinishedChallenges);
            Print("-- Voting Challenges", Awaited);
            Print("-- Schedule", FilterChallengeNotifications(GetChallengeResultNotifications()));
        });
        DebugMenu.AddButton($"{Folder}/NUFChallengeResult", static () => Print("-- NUF Challenge Result", GetNUFChallengeNotifications()));
        DebugMenu.AddButton($"{Folder}/PrintFlags", () => Log.LogChannel($"""
            Notifications supported: {IsSupported}
            The device allows them: {NativeEnabled}
            The player wants them: {LocalEnabled}
            Account:
            {JSONUtils.ToJsonString(LocalStorage.GetFlags(AccountFilename))}
            Device:
            {JSONUtils.ToJsonString(LocalStorage.GetFlags(DeviceFilename))}
            """));
        // Pauses or resumes the game, as if its window were minimised or restored.
        DebugMenu.AddCommand("away", static _ => Loop.SetPaused(!Loop.IsPaused));
    }

    static void Print(string title, IEnumerable<ChallengeData> challenges) =>
        Log.LogChannel($"{title}{string.Concat(challenges.Select(static one => $"\nchallengeData {one.Id} + {one.Name}"))}");

    static void Print(string title, IEnumerable<PushNotificationData?> notices) =>
        Log.LogChannel(title + string.Concat(notices.Select(static one =>
            one is null ? "\nnull" : one.Time <= 0 ? "\nno time" : $"\n{one.Title} -- {one.Body}")));
}
