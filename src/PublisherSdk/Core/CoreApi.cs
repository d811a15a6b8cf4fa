namespace Aldervane.Core;

/// What the game tells the packages of its player, and they the game.
public sealed class CoreApi(UserIdProvider userIdProvider, UserDataProvider userDataProvider, AdvertisingIdProvider advertisingIdProvider)
{
    public string? UserId => userIdProvider.UserId;
    public bool UserEmailExists => userDataProvider.ExistsUserEmail();
    public string GooglePlayAdId => advertisingIdProvider.AdvertisingId;
    public bool GooglePlayAdTrackingEnabled => advertisingIdProvider.AdTrackingEnabled;

    /// Every package runs.
    public event Action? OnAldervaneSDKInitComplete;

    /// The player has opened a link that leads into the game.
    public event Action<Uri>? OnDeepLinkRequested;

    public void SetProfileUserId(string userId) => userIdProvider.UserIdChanged(userId);
    public void RemoveProfileUserId() => userIdProvider.UserIdChanged(null);

    public void SetUserData(string? userName, string? email, string? firstName, string? lastName) => userDataProvider.UserDataChanged(userName, email, firstName, lastName);

    /// Such as "contacts". Everybody who asks gets an answer, and the player is asked once.
    public static void RequestPermission(string permission, Action? permitted = null, Action? notPermitted = null) =>
        IPhone.Current.AskFor(permission, isPermitted => (isPermitted ? permitted : notPermitted)?.Invoke());

    public static bool CheckPermission(string permission) => IPhone.Current.IsPermitted(permission);

    /// The game passes on what it is asked to open.
    public void NotifyDeeplink(string link)
    {
        if (Uri.TryCreate(link, UriKind.Absolute, out var uri)) OnDeepLinkRequested?.Invoke(uri);
        else XKWLogger.LogWarning($"Failed to parse deep link uri [{link}]");
    }

    internal void NotifySdkInitComplete() => OnAldervaneSDKInitComplete?.Invoke();
}
