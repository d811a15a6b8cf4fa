using System.Collections;

namespace Aldervane.Torvane;

/// The game wasn't started for a run.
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
    /// Where the automation service is, unless somebody says otherwise.
    public static string GetEnvironmentParameterFromGithub() => "https://wendrel.aldervane.example/";
}
