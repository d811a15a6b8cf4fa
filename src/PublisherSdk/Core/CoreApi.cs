namespace Aldervane.Core;

/// What the game tells the packages of its player, and the links with which players come to it.
public sealed class CoreApi(UserIdProvider userIdProvider, AdvertisingIdProvider advertisingIdProvider)
{
    readonly Queue<Uri> pendingDeepLinks = [];
    bool isReadyForDeepLinks;

    public event Action<Uri>? OnDeepLinkRequested;

    public string? UserId => userIdProvider.UserId;
    public string GooglePlayAdId => advertisingIdProvider.AdvertisingId;
    public bool GooglePlayAdTrackingEnabled => advertisingIdProvider.AdTrackingEnabled;

    public void SetProfileUserId(string userId) => userIdProvider.UserIdChanged(userId);
    public void RemoveProfileUserId() => userIdProvider.UserIdChanged(null);

    /// Links that have come before are handed over at once, in their order.
    public void SetReadyForDeepLinks()
    {
        isReadyForDeepLinks = true;
        while (pendingDeepLinks.TryDequeue(out var link)) OnDeepLinkRequested?.Invoke(link);
    }

    /// For whoever starts the game with a link, or hands it one while it runs.
    public void NotifyDeeplink(string uriString)
    {
        if (!Uri.TryCreate(uriString, UriKind.Absolute, out var link)) XKWLogger.LogWarning($"Failed to parse deep link uri [{uriString}]");
        else if (isReadyForDeepLinks) OnDeepLinkRequested?.Invoke(link);
        else pendingDeepLinks.Enqueue(link);
    }
}
