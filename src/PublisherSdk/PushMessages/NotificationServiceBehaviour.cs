using Aldervane.Notification.Api.Internal;

namespace Aldervane.Notification;

/// Looks whether the device still shows messages, whenever the player comes back from where he can change that.
public sealed class NotificationServiceBehaviour(IEngineFacade engineFacade, NotificationApi api) : AbstractServiceBehaviour(engineFacade)
{
    public override int Priority() => 11000;
    public override void OnStart() => api.UpdatePushNotificationStatus();

    public override void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) api.UpdatePushNotificationStatus();
    }

    public override void OnQuit() => api.Leave();
}
