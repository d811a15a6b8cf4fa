using System.Text.Json;
using Aldervane.Notification.Api.Public;
using Kinloft.Common.Infrastructure.Serialization;

namespace Aldervane.Notification.Api.Internal;

/// Passes the device's push messages and push token to the game and to other packages. Until the game is ready, all received messages are queued, but only the
/// last opened one.
public sealed class NotificationApi : INotificationApi
{
    const string PushTokenKey = "Aldervane.Analytics.PushToken", Permission = "notifications";

    static readonly MiniJsonSerializer json = new();

    readonly ICorrowinPlayerPrefs playerPrefs;
    readonly IPushMessages device = IPushMessages.Current;
    readonly List<Dictionary<string, object?>> pendingReceived = [];
    Dictionary<string, object?>? pendingOpened;
    Action<bool, Dictionary<string, object?>>? onReceived, onOpened;
    Action<bool>? onStatusChanged;
    Action<string>? onPushTokenReceived, onPushTokenError;
    string? pushToken, reportedToken;
    bool? status;
    bool isReady;

    public NotificationApi(ICorrowinPlayerPrefs playerPrefs)
    {
        this.playerPrefs = playerPrefs;
        pushToken = playerPrefs.GetString(PushTokenKey, null);
        device.TokenReceived += ReportPushToken;
        device.TokenFailed += PushTokenError;
        device.Received += NotificationReceived;
        device.Opened += NotificationOpened;
    }

    internal void Leave()
    {
        device.TokenReceived -= ReportPushToken;
        device.TokenFailed -= PushTokenError;
        device.Received -= NotificationReceived;
        device.Opened -= NotificationOpened;
    }

    public bool IsPushNotificationEnabled() => NativeInfo.GetPushNotificationsEnabled();
    public string? GetPushToken() => pushToken;

    public void SetOnPushNotificationStatusChanged(Action<bool> callback) => onStatusChanged += callback;
    public void SetOnPushTokenReceived(Action<string> callback) => onPushTokenReceived += callback;
    public void SetOnPushTokenRetrieveError(Action<string> callback) => onPushTokenError += callback;
    public void SetOnNotificationReceived(Action<bool, Dictionary<string, object?>> callback) => onReceived += callback;
    public void SetOnNotificationOpen(Action<bool, Dictionary<string, object?>> callback) => onOpened += callback;

    public void TryToApproveNotifications(bool nonIntrusive) =>
        IDevice.Current.RequestPermission(Permission, _ => UpdatePushNotificationStatus(), isAgain: true);

    /// Checks the permission again, because the player can change it outside the game.
    internal void UpdatePushNotificationStatus()
    {
        bool isEnabled = IsPushNotificationEnabled();
        if (status == isEnabled) return;
        status = isEnabled;
        onStatusChanged?.Invoke(isEnabled);
    }

    public void SetReadyForNotificationCallbacks()
    {
        isReady = true;
        if (pendingOpened is { } opened) Tell(onOpened, opened);
        foreach (var received in pendingReceived) Tell(onReceived, received);
        pendingOpened = null;
        pendingReceived.Clear();
    }

    /// Reports a new push token. The first token of a run is always reported, because listeners may have missed it in an earlier run.
    void ReportPushToken(string token)
    {
        if (token.Length == 0 || token == reportedToken) return;
        playerPrefs.SetString(PushTokenKey, pushToken = reportedToken = token);
        onPushTokenReceived?.Invoke(token);
    }

    void PushTokenError(string error) => onPushTokenError?.Invoke(error);

    void NotificationReceived(string payload)
    {
        if (Read(payload) is not { } message) return;
        if (isReady && onReceived is not null) Tell(onReceived, message);
        else pendingReceived.Add(message);
    }

    void NotificationOpened(string payload)
    {
        if (Read(payload) is not { } message) return;
        if (isReady && onOpened is not null) Tell(onOpened, message);
        else pendingOpened = message;
    }

    /// The payload as a dictionary, or null if it isn't a JSON object.
    static Dictionary<string, object?>? Read(string payload)
    {
        try { return json.Deserialize(payload, typeof(object)) as Dictionary<string, object?>; }
        catch (JsonException)
        {
            XKWLogger.LogError("Ignoring notification payload because it can't be parsed as a dictionary from json. "
                + $"This isn't necessarily a problem. Data received was: [{payload}].");
            return null;
        }
    }

    static void Tell(Action<bool, Dictionary<string, object?>>? listeners, Dictionary<string, object?> message)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(true, message); }
            catch (Exception exception) { XKWLogger.LogException(exception); }
    }
}
