namespace Aldervane.Core;

/// What the game tells the packages of its player, and they the game.
public sealed class CoreApi(UserIdProvider userIdProvider, AdvertisingIdProvider advertisingIdProvider)
{
    public string? UserId => userIdProvider.UserId;
    public string GooglePlayAdId => advertisingIdProvider.AdvertisingId;
    public bool GooglePlayAdTrackingEnabled => advertisingIdProvider.AdTrackingEnabled;

    public void SetProfileUserId(string userId) => userIdProvider.UserIdChanged(userId);
    public void RemoveProfileUserId() => userIdProvider.UserIdChanged(null);
}
