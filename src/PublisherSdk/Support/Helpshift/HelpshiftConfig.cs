namespace Corrowin.HelpshiftX.Config;

/// Settings of an external help desk, optionally read from HelpshiftConfig.xml.
/// Without them the game's own server is the help desk.
public sealed class HelpshiftConfig
{
    public string HelpshiftApiKey { get; set; } = "";
    public string HelpshiftDomain { get; set; } = "";
    public string HelpshiftProductName { get; set; } = "";

    // The game's ids at the help desk. HelpshiftAppId applies to platforms without an id of their own.
    public string HelpshiftAppId { get; set; } = "";
    public string HelpshiftAndroidAppId { get; set; } = "";
    public string HelpshiftIOSAppId { get; set; } = "";
    public string HelpshiftWebAppId { get; set; } = "";

    /// The publisher's site with a page for players who need help.
    public string CustomerSupportSite { get; set; } = "";

    /// Site of the help centre, which is used only if HelpshiftProductName is set.
    public string HelpCentreSite { get; set; } = "";

    public bool EnableLogging { get; set; }
    public bool EnableInAppNotification { get; set; } = true;

    /// Whether players log in with a token that the game fetches. Some help desks require a token regardless.
    public bool EnableUserVerification { get; set; }

    /// Keeps the desk from storing who the player is.
    public bool EnableFullPrivacy { get; set; }

    public AndroidScreenOrientation AndroidScreenOrientation { get; set; } = AndroidScreenOrientation.ScreenOrientationUnspecified;

    public static HelpshiftConfig GetConfig() => Templates.ReadOrNew<HelpshiftConfig>();
}

public enum AndroidScreenOrientation
{
    ScreenOrientationUnspecified = -1,
    ScreenOrientationLandscape = 0,
    ScreenOrientationPortrait = 1,
    ScreenOrientationReverseLandscape = 8,
    ScreenOrientationReversePortrait = 9,
}
