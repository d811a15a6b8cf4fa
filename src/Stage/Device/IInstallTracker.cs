namespace Stage;

/// Install attribution: finds out which advertisement brought a player to the game.
public interface IInstallTracker
{
    static IInstallTracker Current { get; set; } = new DesktopInstallTracker();

    /// The callback receives the conversion value, by which advertising networks rate the player.
    void Start(string appToken, bool isProduction, Action<int> onConversionValueChanged);

    void Track(string eventToken, IReadOnlyDictionary<string, string> parameters);

    /// Adds a parameter to all later events of the session.
    void AddSessionParameter(string key, string value);

    void SetPushToken(string token);

    /// Sets whether data may be shared with advertising partners.
    void SetDataSharing(bool isAllowed);

    /// Asks the player for permission to be tracked across apps. The callback is never called on systems that don't ask.
    void RequestTrackingPermission(Action<TrackingPermission> answer);
}

public enum TrackingPermission { NotDetermined, Restricted, Denied, Authorized, Invalid }

/// Does nothing, since desktops have no install attribution.
public sealed class DesktopInstallTracker : IInstallTracker
{
    public void Start(string appToken, bool isProduction, Action<int> onConversionValueChanged) { }
    public void Track(string eventToken, IReadOnlyDictionary<string, string> parameters) { }
    public void AddSessionParameter(string key, string value) { }
    public void SetPushToken(string token) { }
    public void SetDataSharing(bool isAllowed) { }
    public void RequestTrackingPermission(Action<TrackingPermission> answer) { }
}
