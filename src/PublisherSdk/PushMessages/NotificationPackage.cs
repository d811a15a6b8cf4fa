using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Aldervane.Core;
using Aldervane.Notification.Api.Internal;
using Aldervane.Notification.Api.Public;

namespace Aldervane.Notification;

/// Provides push messages to the game and to other packages. It tracks whether messages can reach the device, but leaves the tracking of single messages to the
/// listeners.
public sealed class NotificationPackage() : GenericSdkPackageSetup(PackageInfo)
{
    const string PermissionRequestLink = "aldervanesdk://tryNotificationsApproval";

    static readonly AldervaneSdkPackage PackageInfo = new(70, "com.aldervane.sdk.notification", "notification", "2.2.4");

    public static INotificationApi? NotificationApi => AldervaneServiceFactory.GetServiceIfExists<INotificationApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new NotificationPackage());

    public override void Init()
    {
        var api = new NotificationApi(AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>());
        AldervaneServiceFactory.Register<INotificationApi>(api);
        ServiceBehaviourRegister.Add(new NotificationServiceBehaviour(AldervaneServiceFactory.GetService<IEngineFacade>(), api));
        api.SetOnPushNotificationStatusChanged(static isEnabled => AnalyticsPackage.AnalyticsEventApi?.TrackDeviceProperty("sys.push_enabled", isEnabled));
        api.SetOnPushTokenRetrieveError(static error => AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent(
            "sys.push_token_error", new Dictionary<string, object?> { ["push_token_error"] = error }, EventPriority.High));
        RepeatTokenForNewUser(api, AldervaneServiceFactory.GetService<UserIdProvider>());
        AldervaneServiceFactory.GetService<CoreApi>().OnDeepLinkRequested += link =>
        {
            if (link.OriginalString == PermissionRequestLink) api.TryToApproveNotifications(false);
        };
    }

    /// Tracks the push token again when another player signs in, so that messages for that player reach this device.
    static void RepeatTokenForNewUser(NotificationApi api, UserIdProvider users)
    {
        string? owner = users.UserId, reported = null;
        api.SetOnPushTokenReceived(token => reported = token);
        users.OnUserIdChanged += id =>
        {
            if (string.IsNullOrEmpty(id) || id == owner) return;
            owner = id;
            // Without a token there is nothing to repeat: the game tracks the token when it arrives.
            if (reported is not null) AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent(
                "sys.push_token_received", new Dictionary<string, object?> { ["push_token"] = reported }, EventPriority.High);
        };
    }
}
