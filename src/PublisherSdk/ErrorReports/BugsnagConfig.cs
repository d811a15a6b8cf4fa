namespace Corrowin.Bugsnag.Config;

/// Local settings of error reporting, optionally read from BugsnagConfig.xml. The publisher's remote settings take precedence.
public sealed class BugsnagConfig
{
    /// Platform that selects the API key and the sampling rate. Linux counts as "android", because the error service doesn't know it.
    public static string Platform { get; } = OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "mac" : NativeInfo.GetPlatform();

    // API keys of an external error service, for production and development builds. The game's own server needs none.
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

    /// Release stage that is reported instead of "production" or "development", unless empty.
    public string EnvironmentOverride { get; set; } = "";

    // Sampling rates: percentage of installations that report errors.
    public int ReportPercentageForAndroid { get; set; } = 100;
    public int ReportPercentageForIos { get; set; } = 100;
    public int ReportPercentageForStandalone { get; set; } = 100;
    public int ReportPercentageForWebGL { get; set; } = 100;

    /// Cache lifetime of the publisher's remote sampling rate, in minutes.
    public int DynamicConfigCacheTime { get; set; } = 720;

    public static BugsnagConfig GetConfig() => Templates.ReadOrNew<BugsnagConfig>();

    /// The API key of a platform, or an empty string for an unknown one.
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
