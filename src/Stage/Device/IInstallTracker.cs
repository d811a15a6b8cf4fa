namespace Stage;

/// Finds out which advertisement has brought a player. Phones have services for it.
public interface IInstallTracker
{
    static IInstallTracker Current { get; set; } = new DesktopInstallTracker();

    /// The callback hears what the advertisers' network thinks of the player, as a number.
    void Start(string appToken, bool isProduction, Action<int> onConversionValueChanged);

    void Track(string eventToken, IReadOnlyDictionary<string, string> parameters);

    /// Goes with everything that is told of the session.
    void AddSessionParameter(string key, string value);

    void SetPushToken(string token);

    /// Whether partners may hear of it.
    void SetSharing(bool isAllowed);

    /// Asks the player whether he may be followed from one program to another. Where nobody is asked, no answer comes.
    void RequestTracking(Action<TrackingPermission> answer);
}

/// What the player has said to being followed.
public enum TrackingPermission { NotDetermined, Restricted, Denied, Authorized, Invalid }

/// Nobody measures anything on desktops.
public sealed class DesktopInstallTracker : IInstallTracker
{
    public void Start(string appToken, bool isProduction, Action<int> onConversionValueChanged) { }
    public void Track(string eventToken, IReadOnlyDictionary<string, string> parameters) { }
    public void AddSessionParameter(string key, string value) { }
    public void SetPushToken(string token) { }
    public void SetSharing(bool isAllowed) { }
    public void RequestTracking(Action<TrackingPermission> answer) { }
}
