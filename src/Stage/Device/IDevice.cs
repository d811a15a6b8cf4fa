namespace Stage;

/// Device ids, mobile network and permissions, as phones provide them.
public interface IDevice
{
    static IDevice Current { get; set; } = new Desktop();

    /// Id of this device, the same for all programs.
    string DeviceId { get; }

    /// Id that all games of one publisher share on this device.
    string VendorId { get; }

    /// Advertising id; empty if the player has opted out.
    string AdvertisingId { get; }

    string Carrier { get; }

    /// Type of the mobile network, such as "LTE".
    string NetworkType { get; }

    /// Whether the player has granted a permission, such as "notifications" or "contacts".
    bool IsPermitted(string permission);

    /// Whether the player has granted or refused a permission.
    bool IsDecided(string permission) => true;

    /// Requests a permission, unless the player has decided before. With isAgain, a refused permission is requested again.
    void RequestPermission(string permission, Action<bool> answer, bool isAgain = false);

    /// Opens the system's settings page for the game's permissions, if there is one.
    void OpenPermissionSettings() { }

    /// Asks the player to rate the game in its store, if there is one. Nothing is sent to the store in a trial.
    void RequestReview(bool isTrial) { }
}
