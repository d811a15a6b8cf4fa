using Aldervane.Core;
using Aldervane.Notification.Api.Internal;
using Aldervane.Notification.Api.Public;

namespace Aldervane.Notification;

/// Lets the game and other packages hear what is pushed from afar. Whoever counts it does that himself.
public sealed class NotificationPackage() : GenericSdkPackageSetup(PackageInfo)
{
    const string AskForPermission = "aldervanesdk://tryNotificationsApproval";

    static readonly AldervaneSdkPackage PackageInfo = new(70, "com.aldervane.sdk.notification", "notification", "2.2.4");

    public static INotificationApi? NotificationApi => AldervaneServiceFactory.GetServiceIfExists<INotificationApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new NotificationPackage());

    public override void Init()
    {
        var api = new NotificationApi(AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>());
        AldervaneServiceFactory.Register<INotificationApi>(api);
        ServiceBehaviourRegister.Add(new NotificationServiceBehaviour(AldervaneServiceFactory.GetService<IEngineFacade>(), api));
        AldervaneServiceFactory.GetService<CoreApi>().OnDeepLinkRequested += link =>
        {
            if (link.OriginalString == AskForPermission) api.TryToApproveNotifications(false);
        };
    }
}
