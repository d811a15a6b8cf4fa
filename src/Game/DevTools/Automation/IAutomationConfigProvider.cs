using System.Collections;

namespace Aldervane.Torvane;

/// Provides the parameters of the automated test run that the game was started for.
public interface IAutomationConfigProvider
{
    bool AppCrashDetected { get; }
    string? AppCrashReason { get; }

    /// URL of the run's instructions. Set only on a device farm.
    string? AutomationConfigUrl { get; }

    /// Base address of the automation service.
    string WendrelBaseUrl { get; set; }

    /// Number of this start of the game within the run, from 0 on: a run may start the game several times.
    int AutomationRunNumber { get; }

    bool CaptureDetailedMetrics { get; }
    bool ReportDeviceInfo { get; }
    bool FlushLogs { get; }
    string? RunId { get; }
    string? DeviceUdid { get; }
    bool IsOverdraw { get; }

    IEnumerator Init();
    IEnumerator GetAutomationConfig(Action<string?> handler);
    string? GetCustomTestSetting(string key);
    bool SupportsNativeUiAutomation { get; }
}
