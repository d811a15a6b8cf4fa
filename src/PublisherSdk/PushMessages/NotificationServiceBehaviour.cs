using Aldervane.Notification.Api.Internal;

namespace Aldervane.Notification;

/// Checks the permission for notifications whenever the game regains focus, because the player may have changed it outside the game.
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
