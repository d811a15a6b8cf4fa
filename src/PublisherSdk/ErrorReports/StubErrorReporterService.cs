using Corrowin.ErrorReporter.Api.Package;

namespace Corrowin.ErrorReporter.Api.Internal;

/// Stands in as long as nobody takes errors, and says so once: whoever waits for a report then knows why there is none.
public sealed class StubErrorReporterService : IErrorReporterService
{
    bool hasTold;

    /// Its keys are those of every reporter.
    public FilteringHandler<IBreadcrumb> BreadcrumbFilteringHandler { get; } = new(static (breadcrumb, key) => key switch
    {
        "breadcrumb" => breadcrumb,
        "breadcrumb.message" => breadcrumb.Message,
        "breadcrumb.type" => breadcrumb.Type,
        "breadcrumb.metadata" => breadcrumb.Metadata,
        _ => throw new InvalidOperationException($"Unsupported key {key}"),
    });

    /// <inheritdoc cref="BreadcrumbFilteringHandler"/>
    public FilteringHandler<StubErrorReport> ReportFilteringHandler { get; } = new(static (report, key) => key switch
    {
        "report" => report,
        "report.message" => report.Exception.Message,
        "report.class" => report.Exception.GetType().Name,
        "report.stacktrace" => report.Exception.StackTrace,
        "report.context" => report.Context,
        "report.metadata.metadata" => report.Metadata,
        _ => throw new InvalidOperationException($"Unsupported key {key}"),
    });

    public string Name => "Stub";
    public string? UserId { set { } }
    public string? DeviceToken { set { } }

    public void LeaveBreadcrumb(IBreadcrumb breadcrumb) { }

    public void Log(string message, string breadcrumb)
    {
        if (!BreadcrumbFilteringHandler.ShouldBeFilteredOut(new StubBreadcrumb(message, "log"))) Tell($"Log({message}, {breadcrumb})");
    }

    public void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata)
    {
        if (!ReportFilteringHandler.ShouldBeFilteredOut(new(exception, context, metadata))) Tell($"ReportException({exception}, {context})");
    }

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

public sealed record StubBreadcrumb(string Message, string Type, IReadOnlyDictionary<string, object?>? Metadata = null) : IBreadcrumb;

/// What would have been reported.
public sealed record StubErrorReport(Exception Exception, string? Context, IReadOnlyDictionary<string, object?>? Metadata);
