using System.Collections;

namespace Aldervane.Torvane;

/// Parameters of the automated test run that the game was started for.
public static class AutomationConfigProvider
{
    public static IAutomationConfigProvider ActiveProvider { get; set; } = new EmptyAutomationConfigProvider();

    public static bool AppCrashDetected => ActiveProvider.AppCrashDetected;
    public static string? AppCrashReason => ActiveProvider.AppCrashReason;
    public static string? AutomationConfigUrl => ActiveProvider.AutomationConfigUrl;
    public static string WendrelBaseUrl { get => ActiveProvider.WendrelBaseUrl; set => ActiveProvider.WendrelBaseUrl = value; }
    public static int AutomationRunNumber => ActiveProvider.AutomationRunNumber;
    public static bool CaptureDetailedMetrics => ActiveProvider.CaptureDetailedMetrics;
    public static bool ReportDeviceInfo => ActiveProvider.ReportDeviceInfo;
    public static bool FlushLogs => ActiveProvider.FlushLogs;
    public static string? RunId => ActiveProvider.RunId;
    public static string? DeviceUdid => ActiveProvider.DeviceUdid;
    public static bool IsOverdraw => ActiveProvider.IsOverdraw;
    public static bool SupportsNativeUiAutomation => false;

    /// A device farm is recognised by the URL of the run's instructions, which is passed only there.
    public static bool IsAwsDeviceFarmEnvironment => !string.IsNullOrEmpty(AutomationConfigUrl);

    public static IEnumerator GetAutomationConfig(Action<string?> handler) => ActiveProvider.GetAutomationConfig(handler);
    public static string? GetCustomTestSetting(string key) => ActiveProvider.GetCustomTestSetting(key);
}
