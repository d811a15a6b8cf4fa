namespace Aldervane.Core;

/// Exchanges player data and application events between the game and the SDK packages.
public sealed class CoreApi(
    UserIdProvider userIdProvider, UserDataProvider userDataProvider, AdvertisingIdProvider advertisingIdProvider, GameLocaleProvider gameLocaleProvider)
{
    readonly Queue<Uri> pendingDeepLinkRequests = [];
    bool readyForDeepLinks;

    public string? UserId => userIdProvider.UserId;
    public bool UserEmailExists => userDataProvider.ExistsUserEmail();
    public string GooglePlayAdId => advertisingIdProvider.AdvertisingId;
    public bool GooglePlayAdTrackingEnabled => advertisingIdProvider.AdTrackingEnabled;

    public event Action? OnAldervaneSDKInitComplete;

    /// Raised one frame after all packages have started.
    public event Action? OnSetupDeferred;

    /// Raised when the player opens a deep link. Links are queued until the game is ready for them.
    public event Action<Uri>? OnDeepLinkRequested;

    /// Passes the severity: the higher, the less memory is left.
    public event Action<int>? OnMemoryWarning;

    public event Action<bool>? OnApplicationFocusChanged;

    public void SetProfileUserId(string userId) => userIdProvider.UserIdChanged(userId);
    public void RemoveProfileUserId() => userIdProvider.UserIdChanged(null);

    public void SetUserData(string? userName, string? email, string? firstName, string? lastName) =>
        userDataProvider.UserDataChanged(userName, email, firstName, lastName);

    /// In which language the game speaks, such as "en_US".
    public void SetGameLocale(string? gameLocale) => gameLocaleProvider.GameLocaleChanged(gameLocale);

    /// Requests a device permission, such as "contacts". Once the player has decided, later calls return the decision without asking again.
    public static void RequestPermission(string permission, Action? permitted = null, Action? notPermitted = null) =>
        IDevice.Current.RequestPermission(permission, isPermitted => (isPermitted ? permitted : notPermitted)?.Invoke());

    public static bool CheckPermission(string permission) => IDevice.Current.IsPermitted(permission);

    /// Opens the system settings where the player can change permissions.
    public static void ShowAppInfo() => IDevice.Current.OpenPermissionSettings();

    /// Asks the player for a review in the app store, if there is one.
    public static void RequestAppReview(bool useFakeAppReview = false) => IDevice.Current.RequestReview(useFakeAppReview);

    /// Delivers the queued deep links. Later ones are delivered immediately.
    public void SetReadyForDeepLinks()
    {
        readyForDeepLinks = true;
        while (pendingDeepLinkRequests.TryDequeue(out var link)) OnDeepLinkRequested?.Invoke(link);
    }

    public void NotifyDeeplink(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var uri)) XKWLogger.LogWarning($"Failed to parse deep link uri [{link}]");
        else if (readyForDeepLinks) OnDeepLinkRequested?.Invoke(uri);
        else pendingDeepLinkRequests.Enqueue(uri);
    }

    internal void NotifySdkInitComplete() => OnAldervaneSDKInitComplete?.Invoke();
    internal void NotifyOnDeferredSetupFinished() => OnSetupDeferred?.Invoke();
    internal void NotifyOnApplicationFocusChanged(bool hasFocus) => OnApplicationFocusChanged?.Invoke(hasFocus);

    internal void NotifyOnMemoryWarning(int level)
    {
        XKWLogger.LogWarning($"AldervanePlatform: Received trim memory level {level}", nameof(CoreApi));
        OnMemoryWarning?.Invoke(level);
    }
}
