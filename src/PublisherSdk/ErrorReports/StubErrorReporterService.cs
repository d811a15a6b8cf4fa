using Corrowin.ErrorReporter.Api.Package;

namespace Corrowin.ErrorReporter.Api.Internal;

/// Stands in as long as nobody takes errors, and says so once: whoever waits for a report then knows why there is none.
public sealed class StubErrorReporterService : IErrorReporterService
{
    bool hasTold;

    public string Name => "Stub";
    public string? UserId { set { } }
    public string? DeviceToken { set { } }

    public void LeaveBreadcrumb(IBreadcrumb breadcrumb) { }
    public void Log(string message, string breadcrumb) => Tell($"Log({message}, {breadcrumb})");
    public void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata) =>
        Tell($"ReportException({exception}, {context})");
    public void AddFeatureFlag(string name, string? variant) { }
    public void ClearFeatureFlag(string name) { }
    public void ClearFeatureFlags() { }
    public void OnApplicationPause(bool paused) { }
    public void OnApplicationFocus(bool hasFocus) { }

    void Tell(string what)
    {
        if (!hasTold) XKWLogger.Log($"{what}\nNo error reporter is registered, so nobody hears of it, nor of what comes after it.");
        hasTold = true;
    }
}
