namespace Corrowin.Bugsnag.Config;

/// How errors are reported unless the publisher says otherwise. The values may stand in BugsnagConfig.xml.
public sealed class BugsnagConfig
{
    /// What this program counts as: a desktop that the service doesn't know takes the place of an Android phone.
    public static string Platform { get; } = OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "mac" : NativeInfo.GetPlatform();

    // For services of somebody else, the first for builds that go to players. The game's own server needs none.
    public string ProdAndroidApiKey { get; set; } = "";
    public string DevAndroidApiKey { get; set; } = "";
    public string ProdAmazonApiKey { get; set; } = "";
    public string DevAmazonApiKey { get; set; } = "";
    public string ProdiOSApiKey { get; set; } = "";
    public string DeviOSApiKey { get; set; } = "";
    public string ProdWebglApiKey { get; set; } = "";
    public string DevWebglApiKey { get; set; } = "";
    public string ProdWindowsApiKey { get; set; } = "";
    public string DevWindowsApiKey { get; set; } = "";
    public string ProdMacApiKey { get; set; } = "";
    public string DevMacApiKey { get; set; } = "";

    /// Takes the place of "production" and "development".
    public string EnvironmentOverride { get; set; } = "";

    // Of all installations.
    public int ReportPercentageForAndroid { get; set; } = 100;
    public int ReportPercentageForIos { get; set; } = 100;
    public int ReportPercentageForStandalone { get; set; } = 100;
    public int ReportPercentageForWebGL { get; set; } = 100;

    /// How old the publisher's percentage may be, in minutes.
    public int DynamicConfigCacheTime { get; set; } = 720;

    public static BugsnagConfig GetConfig() => Templates.ReadOrNew<BugsnagConfig>();

    /// Empty for a platform that the service doesn't know.
    public string GetApiKey(string platform, bool isProductionMode) => (platform, isProductionMode) switch
    {
        ("android", true) => ProdAndroidApiKey,
        ("android", false) => DevAndroidApiKey,
        ("amazon", true) => ProdAmazonApiKey,
        ("amazon", false) => DevAmazonApiKey,
        ("ios", true) => ProdiOSApiKey,
        ("ios", false) => DeviOSApiKey,
        ("webgl", true) => ProdWebglApiKey,
        ("webgl", false) => DevWebglApiKey,
        ("windows", true) => ProdWindowsApiKey,
        ("windows", false) => DevWindowsApiKey,
        ("mac", true) => ProdMacApiKey,
        ("mac", false) => DevMacApiKey,
        _ => "",
    };

    public int GetReportPercentage(string platform) => platform switch
    {
        "android" or "amazon" => ReportPercentageForAndroid,
        "ios" => ReportPercentageForIos,
        "windows" or "mac" => ReportPercentageForStandalone,
        "webgl" => ReportPercentageForWebGL,
        _ => 100,
    };
}
