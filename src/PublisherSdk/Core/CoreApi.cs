namespace Aldervane.Core;

/// What the game tells the packages of its player, and they the game.
public sealed class CoreApi(
    UserIdProvider userIdProvider, UserDataProvider userDataProvider, AdvertisingIdProvider advertisingIdProvider, GameLocaleProvider gameLocaleProvider)
{
    readonly Queue<Uri> pendingDeepLinkRequests = [];
    bool readyForDeepLinks;

    public string? UserId => userIdProvider.UserId;
    public bool UserEmailExists => userDataProvider.ExistsUserEmail();
    public string GooglePlayAdId => advertisingIdProvider.AdvertisingId;
    public bool GooglePlayAdTrackingEnabled => advertisingIdProvider.AdTrackingEnabled;

    /// Every package runs.
    public event Action? OnAldervaneSDKInitComplete;

    /// A frame later, when what took its time at the start is done as well.
    public event Action? OnSetupDeferred;

    /// The player has opened a link that leads into the game.
    public event Action<Uri>? OnDeepLinkRequested;

    /// The higher the level, the worse it is.
    public event Action<int>? OnMemoryWarning;

    public event Action<bool>? OnApplicationFocusChanged;

    public void SetProfileUserId(string userId) => userIdProvider.UserIdChanged(userId);
    public void RemoveProfileUserId() => userIdProvider.UserIdChanged(null);

    public void SetUserData(string? userName, string? email, string? firstName, string? lastName) =>
        userDataProvider.UserDataChanged(userName, email, firstName, lastName);

    /// In which language the game speaks, such as "en_US".
    public void SetGameLocale(string? gameLocale) => gameLocaleProvider.GameLocaleChanged(gameLocale);

    /// Such as "contacts". Everybody who asks gets an answer, and the player is asked once.
    public static void RequestPermission(string permission, Action? permitted = null, Action? notPermitted = null) =>
        IPhone.Current.AskFor(permission, isPermitted => (isPermitted ? permitted : notPermitted)?.Invoke());

    public static bool CheckPermission(string permission) => IPhone.Current.IsPermitted(permission);

    /// Where the player can change his mind.
    public static void ShowAppInfo() => IPhone.Current.ShowPermissions();

    /// Where there is a store, the player is asked there what he thinks of the game.
    public static void RequestAppReview(bool useFakeAppReview = false) => IPhone.Current.AskForReview(useFakeAppReview);

    /// Links that came too early are heard now.
    public void SetReadyForDeepLinks()
    {
        readyForDeepLinks = true;
        while (pendingDeepLinkRequests.TryDequeue(out var link)) OnDeepLinkRequested?.Invoke(link);
    }

    /// The game passes on what it is asked to open.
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
