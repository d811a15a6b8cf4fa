namespace Corrowin.Bugsnag.Config;

/// How errors are reported unless the publisher says otherwise. The values may stand in BugsnagConfig.xml.
public sealed class BugsnagConfig
{
    /// For services of somebody else. The game's own server needs none.
    public string ProdApiKey { get; set; } = "";
    public string DevApiKey { get; set; } = "";

    /// Takes the place of "production" and "development".
    public string EnvironmentOverride { get; set; } = "";

    /// Of all installations.
    public int ReportPercentage { get; set; } = 100;

    /// How old the publisher's percentage may be, in minutes.
    public int DynamicConfigCacheTime { get; set; } = 720;

    public static BugsnagConfig GetConfig() => Templates.ReadOrNew<BugsnagConfig>();
}
