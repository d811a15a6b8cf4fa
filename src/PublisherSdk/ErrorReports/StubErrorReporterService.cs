using Corrowin.ErrorReporter.Api.Package;

namespace Corrowin.ErrorReporter.Api.Internal;

/// Default service while no other is registered. It applies its filters, but sends nothing.
public sealed class StubErrorReporterService : IErrorReporterService
{
    static readonly IReadOnlyDictionary<string, object?> nothing = new Dictionary<string, object?>();

    public FilteringHandler<StubBreadcrumb> BreadcrumbFilteringHandler { get; } = new(static (breadcrumb, key) => key switch
    {
        "breadcrumb" => breadcrumb,
        "breadcrumb.message" => breadcrumb.Message,
        "breadcrumb.type" => breadcrumb.Type,
        "breadcrumb.metadata" => breadcrumb.Metadata,
        "breadcrumb.timestamp" => breadcrumb.Timestamp,
        _ => throw new InvalidOperationException($"Unsupported key {key}"),
    });

    public FilteringHandler<StubErrorReport> ReportFilteringHandler { get; } = new(static (report, key) => key switch
    {
        "report" => report,
        "report.message" => report.Exception.Message,
        "report.class" => report.Exception.GetType().Name,
        "report.stacktrace" => report.Exception.StackTrace,
        "report.context" => report.Context,
        "report.groupingid" => "",
        "report.severity" => "exception",
        "report.type" => "error",
        "report.metadata.metadata" => report.Metadata ?? nothing,
        _ when key.StartsWith("report.metadata.", StringComparison.Ordinal) => nothing,
        _ => throw new InvalidOperationException($"Unsupported key {key}"),
    });

    public string Name => "Stub";
    public string? UserId { set { } }
    public string? DeviceToken { set { } }

    public void LeaveBreadcrumb(IBreadcrumb breadcrumb) =>
        BreadcrumbFilteringHandler.ShouldBeFilteredOut(new(breadcrumb.Message, breadcrumb.Type, breadcrumb.Metadata));

    public void Log(string message, string breadcrumb) => BreadcrumbFilteringHandler.ShouldBeFilteredOut(new StubBreadcrumb(message, "log"));

    public void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata) =>
        ReportFilteringHandler.ShouldBeFilteredOut(new(exception, context, metadata));

    public void SetCustomData(string category, string attributeName, object? attributeValue) { }
    public void AddFeatureFlag(string name, string? variant) { }
    public void ClearFeatureFlag(string name) { }
    public void ClearFeatureFlags() { }
    public void OnApplicationPause(bool paused) { }
    public void OnApplicationFocus(bool hasFocus) { }
}

public sealed record StubBreadcrumb(string Message, string Type, IReadOnlyDictionary<string, object?>? Metadata = null) : IBreadcrumb
{
    public DateTimeOffset Timestamp { get; } = Loop.UtcNow;
}

public sealed record StubErrorReport(Exception Exception, string? Context, IReadOnlyDictionary<string, object?>? Metadata);
