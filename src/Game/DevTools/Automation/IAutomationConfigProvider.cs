using System.Collections;

namespace Aldervane.Torvane;

/// Knows what the run is about that the game was started for.
public interface IAutomationConfigProvider
{
    bool AppCrashDetected { get; }
    string? AppCrashReason { get; }

    /// Whoever starts the game on a device farm says where its instructions are.
    string? AutomationConfigUrl { get; }

    /// Of the automation service.
    string WendrelBaseUrl { get; set; }

    /// The game may be started several times within one run.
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
