using System.Collections;

namespace Aldervane.Torvane;

/// Default parameters, for a game that wasn't started for a test run.
public sealed class EmptyAutomationConfigProvider : IAutomationConfigProvider
{
    public bool AppCrashDetected => false;
    public string? AppCrashReason => null;
    public string? AutomationConfigUrl { get; set; }
    public string WendrelBaseUrl { get; set; } = GithubParametersReader.GetEnvironmentParameterFromGithub();
    public int AutomationRunNumber { get; set; }
    public bool CaptureDetailedMetrics { get; set; }
    public bool ReportDeviceInfo { get; set; }
    public bool FlushLogs { get; set; }
    public string? RunId { get; set; }
    public string? DeviceUdid { get; set; }
    public bool IsOverdraw { get; set; }
    public bool SupportsNativeUiAutomation => false;

    public IEnumerator Init() { yield break; }

    public IEnumerator GetAutomationConfig(Action<string?> handler)
    {
        yield return null;
        handler(null);
    }

    public string? GetCustomTestSetting(string key) => null;
}

public static class GithubParametersReader
{
    /// Default address of the automation service.
    public static string GetEnvironmentParameterFromGithub() => "https://wendrel.aldervane.example/";
}
