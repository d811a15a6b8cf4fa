namespace Corrowin.HelpshiftX.Config;

/// By which names a help desk of somebody else knows this game, and where it is.
/// The values may stand in HelpshiftConfig.xml; without them it's the game's own server.
public sealed class HelpshiftConfig
{
    public string HelpshiftApiKey { get; set; } = "";
    public string HelpshiftDomain { get; set; } = "";
    public string HelpshiftProductName { get; set; } = "";

    // The first is for all platforms that have none of their own.
    public string HelpshiftAppId { get; set; } = "";
    public string HelpshiftAndroidAppId { get; set; } = "";
    public string HelpshiftIOSAppId { get; set; } = "";
    public string HelpshiftWebAppId { get; set; } = "";

    /// The publisher's site with a page for players who need help.
    public string CustomerSupportSite { get; set; } = "";

    /// The help centre with a product's questions and answers. It needs the product's name.
    public string HelpCentreSite { get; set; } = "";

    public bool EnableLogging { get; set; }
    public bool EnableInAppNotification { get; set; } = true;

    /// Players prove who they are with a token that the game fetches. Some desks ask for that in any case.
    public bool EnableUserVerification { get; set; }

    /// Keeps the desk from storing who the player is.
    public bool EnableFullPrivacy { get; set; }

    public AndroidScreenOrientation AndroidScreenOrientation { get; set; } = AndroidScreenOrientation.ScreenOrientationUnspecified;

    public static HelpshiftConfig GetConfig() => Templates.ReadOrNew<HelpshiftConfig>();
}

/// As Android counts them.
public enum AndroidScreenOrientation
{
    ScreenOrientationUnspecified = -1,
    ScreenOrientationLandscape = 0,
    ScreenOrientationPortrait = 1,
    ScreenOrientationReverseLandscape = 8,
    ScreenOrientationReversePortrait = 9,
}
