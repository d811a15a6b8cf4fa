namespace Aldervane.Torvane;

/// Reads the parameters of a run from the command line, such as `--extra runId=7`.
public sealed class MobileAutomationConfigProvider : BaseAutomationConfigProvider
{
    protected override bool LoadAppCrashDetected() => false;
    protected override string LoadAppCrashReason() => "UNDEFINED";
    protected override string? LoadAutomationConfigUrl() => TryGetVariable("automationConfigUrl");
    protected override string? LoadWendrelBaseUrl() => TryGetVariable("wendrelBaseUrl");
    protected override string? LoadAutomationRunNumberText() => TryGetVariable("automationRunNumber");
    protected override bool LoadCaptureDetailedMetrics() => false;
    protected override bool LoadReportDeviceInfo() => false;
    protected override bool LoadFlushLogs() => false;
    protected override string? LoadRunId() => TryGetVariable("runId");
    protected override string? LoadDeviceUdid() => TryGetVariable("deviceUdid");
    protected override bool LoadIsOverdraw() => false;
    protected override bool LoadSupportsNativeUiAutomation() => false;
}
