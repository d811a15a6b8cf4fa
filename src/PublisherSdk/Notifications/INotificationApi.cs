namespace Aldervane.Notification.Api.Public;

/// The publisher's service for messages that are pushed from afar, as far as the game asks it. Each call adds a listener.
public interface INotificationApi
{
    void SetOnPushNotificationStatusChanged(Action<bool> callback);
    void SetOnPushTokenReceived(Action<string> callback);
    void SetOnPushTokenRetrieveError(Action<string> callback);

    // Whether it came from afar, and what it carries.
    void SetOnNotificationReceived(Action<bool, Dictionary<string, object?>> callback);
    void SetOnNotificationOpen(Action<bool, Dictionary<string, object?>> callback);

    /// What came before is heard from now on.
    void SetReadyForNotificationCallbacks();
}
