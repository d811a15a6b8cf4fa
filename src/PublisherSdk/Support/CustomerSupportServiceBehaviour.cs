using Aldervane.Notification.Api.Public;

namespace Corrowin.CustomerSupport.Services;

/// Tells the help desk who plays, and leads from its messages to it.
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

    /// He may have read at the desk what was unread.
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
