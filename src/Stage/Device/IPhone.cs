namespace Stage;

/// What phones know and do, and desktops don't.
public interface IPhone
{
    /// The one that the game runs on.
    static IPhone Current { get; set; } = new Desktop();

    /// Of this device, whatever runs on it.
    string DeviceId { get; }

    /// The same in all games of one maker.
    string VendorId { get; }

    /// By which advertisers know the player; empty when he doesn't want that.
    string AdvertisingId { get; }

    string Carrier { get; }

    /// How the device is connected to it, such as "LTE".
    string NetworkType { get; }

    /// Whether the player has allowed it, such as "notifications" or "contacts".
    bool IsPermitted(string permission);

    /// False as long as he has left it open.
    bool IsDecided(string permission) => true;

    /// Asks the player unless he has answered before. Who comes back to what he has refused can be asked again.
    void AskFor(string permission, Action<bool> answer, bool isAgain = false);

    /// Opens the system's page on which he can allow what he has refused, if it has one.
    void ShowPermissions() { }

    /// Lets him say in the store what he thinks of the game, if there is one. It never hears of a trial.
    void AskForReview(bool isTrial) { }
}
