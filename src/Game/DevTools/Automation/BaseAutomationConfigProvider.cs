using System.Collections;
using System.Globalization;

namespace Aldervane.Torvane;

/// Base class of providers that load each parameter of a run lazily, and cache it.
public abstract class BaseAutomationConfigProvider : IAutomationConfigProvider
{
    readonly Lazy<bool> appCrashDetected, captureDetailedMetrics, reportDeviceInfo, flushLogs, isOverdraw, supportsNativeUiAutomation;
    readonly Lazy<string?> appCrashReason, automationConfigUrl, runId, deviceUdid;
    readonly Lazy<int> automationRunNumber;
    string? wendrelBaseUrl;
    bool isBaseUrlLoaded;

    protected BaseAutomationConfigProvider()
    {
        (appCrashDetected, appCrashReason) = (new(LoadAppCrashDetected), new(LoadAppCrashReason));
        (automationConfigUrl, runId, deviceUdid) = (new(LoadAutomationConfigUrl), new(LoadRunId), new(LoadDeviceUdid));
        (captureDetailedMetrics, reportDeviceInfo, flushLogs) = (new(LoadCaptureDetailedMetrics), new(LoadReportDeviceInfo), new(LoadFlushLogs));
        (isOverdraw, supportsNativeUiAutomation) = (new(LoadIsOverdraw), new(LoadSupportsNativeUiAutomation));
        automationRunNumber = new(ReadAutomationRunNumber);
    }

    int ReadAutomationRunNumber() =>
        int.TryParse(LoadAutomationRunNumberText(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public bool AppCrashDetected => appCrashDetected.Value;
    public string? AppCrashReason => appCrashReason.Value;
    public string? AutomationConfigUrl => automationConfigUrl.Value;
    public int AutomationRunNumber => automationRunNumber.Value;
    public bool CaptureDetailedMetrics => captureDetailedMetrics.Value;
    public bool ReportDeviceInfo => reportDeviceInfo.Value;
    public bool FlushLogs => flushLogs.Value;
    public string? RunId => runId.Value;
    public string? DeviceUdid => deviceUdid.Value;
    public bool IsOverdraw => isOverdraw.Value;
    public bool SupportsNativeUiAutomation => supportsNativeUiAutomation.Value;

    /// Base address of the automation service. The first read loads the run's parameter, which overrides a value that was set before.
    public string WendrelBaseUrl
    {
        get
        {
            if (!isBaseUrlLoaded) (wendrelBaseUrl, isBaseUrlLoaded) = (LoadWendrelBaseUrl(), true);
            return wendrelBaseUrl = string.IsNullOrEmpty(wendrelBaseUrl)
                ? GithubParametersReader.GetEnvironmentParameterFromGithub()
                : wendrelBaseUrl.WithSlash();
        }
        set => wendrelBaseUrl = value;
    }

    protected abstract bool LoadAppCrashDetected();
    protected abstract string? LoadAppCrashReason();
    protected abstract string? LoadAutomationConfigUrl();
    protected abstract string? LoadWendrelBaseUrl();
    protected abstract string? LoadAutomationRunNumberText();
    protected abstract bool LoadCaptureDetailedMetrics();
    protected abstract bool LoadReportDeviceInfo();
    protected abstract bool LoadFlushLogs();
    protected abstract string? LoadRunId();
    protected abstract string? LoadDeviceUdid();
    protected abstract bool LoadIsOverdraw();
    protected abstract bool LoadSupportsNativeUiAutomation();

    public virtual IEnumerator Init() { yield break; }
    public virtual string? GetCustomTestSetting(string key) => TryGetVariable(key);

    /// Downloads the instructions of the run and passes their text to the handler. If the download fails, the handler is never called: callers need a timeout
    /// of their own.
    public IEnumerator GetAutomationConfig(Action<string?> handler)
    {
        using var request = new WebRequest("GET", AutomationConfigUrl ?? "");
        yield return request.Send();
        if (request.Result == WebResult.Success) handler(request.Text);
        else Output.Error($"Torvane: Failed to download automation config from [{AutomationConfigUrl}]: {request.Error}");
    }

    /// Returns the value that the command line gives for this name: `--extra NAME=VALUE`.
    protected static string? TryGetVariable(string name) => Product.Extra(name)?.Replace("\\ ", " ");
}
