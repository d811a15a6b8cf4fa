namespace Aldervane.Notification.Api.Public;

/// Messages that are pushed from afar, as far as the game and other packages ask for them. Each callback comes to those that are there.
public interface INotificationApi
{
    bool IsPushNotificationEnabled();

    /// Hears of changes alone.
    void SetOnPushNotificationStatusChanged(Action<bool> callback);

    /// Asks the player, who may have refused before.
    void TryToApproveNotifications(bool nonIntrusive);

    void SetOnPushTokenReceived(Action<string> callback);

    /// The last one that there was, also from an earlier run.
    string? GetPushToken();

    void SetOnPushTokenRetrieveError(Action<string> callback);

    // Whether it came from afar, and what it carries.
    void SetOnNotificationReceived(Action<bool, Dictionary<string, object?>> callback);
    void SetOnNotificationOpen(Action<bool, Dictionary<string, object?>> callback);

    /// What came before is heard from now on.
    void SetReadyForNotificationCallbacks();
}
