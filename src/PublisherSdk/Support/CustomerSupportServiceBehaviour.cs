using Aldervane.Notification.Api.Public;

namespace Corrowin.CustomerSupport.Services;

/// Logs the current player in to the help desk, and opens the help desk when the player taps one of its push messages.
public sealed class CustomerSupportServiceBehaviour(
    IEngineFacade engineFacade, ICustomerSupportService support, INotificationApi notifications, UserIdProvider userIdProvider)
    : AbstractServiceBehaviour(engineFacade)
{
    const string UserId = "user_id";

    public override int Priority() => CustomerSupportPackage.PackageInfo.Priority;

    public override void OnStart()
    {
        if (notifications.GetPushToken() is { Length: > 0 } token) support.RegisterPushToken(token);
        notifications.SetOnPushTokenReceived(support.RegisterPushToken);
        SetUser(userIdProvider.UserId);
        userIdProvider.OnUserIdChanged += SetUser;
        notifications.SetOnNotificationReceived((isRemote, message) => { if (IsFromDesk(isRemote, message)) support.GetPendingNotificationsCount(); });
        notifications.SetOnNotificationOpen((isRemote, message) => { if (IsFromDesk(isRemote, message)) support.StartSupportConversation(); });
    }

    /// Refreshes the unread count, because the player may have read messages at the help desk meanwhile.
    public override void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) support.GetPendingNotificationsCount();
    }

    public override void OnQuit() => support.OnApplicationQuit();

    void SetUser(string? id)
    {
        support.LogOut();
        support.RemoveCustomMetadata(UserId);
        if (string.IsNullOrEmpty(id)) return;
        support.AddCustomMetadata(UserId, id);
        support.Login(id);
    }

    bool IsFromDesk(bool isRemote, Dictionary<string, object?> message) =>
        isRemote && message.GetValueOrDefault("origin") is string origin && origin == support.PushOrigin;
}
