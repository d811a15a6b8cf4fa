namespace Aldervane.Notification.Api.Public;

/// Push messages for the game and for other packages. The Set methods add a callback and keep the earlier ones.
public interface INotificationApi
{
    bool IsPushNotificationEnabled();

    /// The callback gets every change of the permission. If it is added before the first frame, it gets the initial state too.
    void SetOnPushNotificationStatusChanged(Action<bool> callback);

    /// Asks the player for the permission, even after an earlier refusal.
    void TryToApproveNotifications(bool nonIntrusive);

    void SetOnPushTokenReceived(Action<string> callback);

    /// The last known token, which may come from an earlier run.
    string? GetPushToken();

    void SetOnPushTokenRetrieveError(Action<string> callback);

    // The callbacks get whether the message is remote, and its payload.
    void SetOnNotificationReceived(Action<bool, Dictionary<string, object?>> callback);
    void SetOnNotificationOpen(Action<bool, Dictionary<string, object?>> callback);

    /// Delivers the messages that have arrived so far, and every later one immediately.
    void SetReadyForNotificationCallbacks();
}
