using System.Diagnostics;
using System.Runtime.InteropServices;
using Aldervane.Core;
using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter.Api.Package;

namespace Corrowin.Bugsnag.Api.Internal;

/// Forwards the game's errors and breadcrumbs to the notifier, and filters every error before it is sent. Until Initialize is called, only the user id and the
/// device token are kept.
public sealed class BugsnagErrorReporterService(IErrorNotifier notifier) : IErrorReporterService
{
    const string Custom = "custom", Features = "featureFlags", ReportMetadataPrefix = "report.metadata.", AnyError = "error";

    /// Compilation mode, reported with every error.
#if DEBUG
    const string Backend = "JIT";
#else
    const string Backend = "ReadyToRun";
#endif

    static readonly IReadOnlyDictionary<string, object?> nothing = new Dictionary<string, object?>();

    readonly HashSet<string> featureFlags = [];
    bool isInitialized;

    public string Name => "bugsnag";

    public string? UserId
    {
        private get;
        set
        {
            field = value;
            if (isInitialized) notifier.SetUser(value);
        }
    }

    public string? DeviceToken
    {
        private get;
        set => SetCustomData("user", "deviceToken", field = value);
    }

    public FilteringHandler<Breadcrumb> BreadcrumbFilteringHandler { get; } = new(static (breadcrumb, key) => key switch
    {
        "breadcrumb" => breadcrumb,
        "breadcrumb.message" => breadcrumb.Message,
        "breadcrumb.type" => NameOf(breadcrumb.Type),
        "breadcrumb.metadata" => breadcrumb.Metadata,
        "breadcrumb.timestamp" => breadcrumb.Time,
        _ => throw new InvalidOperationException($"Unsupported key {key}"),
    });

    /// Filters errors by keys such as "report.message", or "event.message" for the same value. Plural keys such as "report.messages" include the causes.
    public FilteringHandler<ErrorEvent> ReportFilteringHandler { get; } =
        new(static (report, key) => Find(report, key.StartsWith("event") ? $"report{key[5..]}" : key));

    static object? Find(ErrorEvent report, string key) => key switch
    {
        "report" => report,
        "report.message" => report.Message,
        "report.messages" => (string[])[report.Message, .. report.Causes.Select(static cause => cause.Message)],
        "report.class" => report.Class,
        "report.classes" => (string[])[report.Class, .. report.Causes.Select(static cause => cause.Class)],
        "report.stacktrace" => report.StackTrace,
        "report.stacktraces" => (string?[])[report.StackTrace, .. report.Causes.Select(static cause => cause.StackTrace)],
        "report.type" => AnyError,
        "report.types" => (string[])[AnyError, .. report.Causes.Select(static _ => AnyError)],
        "report.context" => report.Context,
        "report.groupingid" => report.GroupingId,
        "report.severity" => NameOf(report.Severity),
        _ when key.StartsWith(ReportMetadataPrefix, StringComparison.Ordinal) => report.Metadata.GetValueOrDefault(key[ReportMetadataPrefix.Length..], nothing),
        _ => throw new InvalidOperationException($"Unsupported key {key}"),
    };

    public void Initialize(ErrorNotifierSettings settings)
    {
        notifier.SetUser(UserId);
        isInitialized = true;
        SetCustomData("user", "deviceToken", DeviceToken);
        SetCustomData("app", "sdkVersion", CorePackage.PackageInfo.Version);
        SetCustomData("app", "backend", Backend);
        SetCustomData("app", "runtime", RuntimeInformation.FrameworkDescription);
        SetCustomData("app", "api", AppContext.TargetFrameworkName);
        notifier.Start(settings with { OnError = OnErrorEvent });
    }

    public void LeaveBreadcrumb(IBreadcrumb breadcrumb)
    {
        if (!isInitialized) return;
        var type = Enum.TryParse(breadcrumb.Type, ignoreCase: true, out BreadcrumbType known) ? known : BreadcrumbType.Manual;
        notifier.LeaveBreadcrumb(new(breadcrumb.Message, type, breadcrumb.Metadata));
    }

    public void Log(string message, string breadcrumb) =>
        LeaveBreadcrumb(new BugsnagBreadcrumb(breadcrumb, nameof(BreadcrumbType.Log), new Dictionary<string, object?> { ["message"] = message }));

    public void AddFeatureFlag(string name, string? variant)
    {
        featureFlags.Add(name);
        SetCustomData(Features, name, variant ?? "on");
    }

    public void ClearFeatureFlag(string name)
    {
        featureFlags.Remove(name);
        SetCustomData(Features, name, null);
    }

    public void ClearFeatureFlags()
    {
        foreach (string name in featureFlags.ToArray()) ClearFeatureFlag(name);
    }

    public void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata) =>
        NotifyErrorReport(new(exception, Context: context, MetadataPerCategory: metadata is null ? null : new() { [Custom] = metadata }));

    public void NotifyErrorReport(BugsnagErrorReport errorReport)
    {
        if (!isInitialized) return;
        var exception = errorReport.Exception;
        // An exception that was never thrown has no stack trace: the caller's is reported instead.
        string here = exception.StackTrace ?? string.Join('\n', $"{new StackTrace(true)}".Split('\n').SkipWhile(static frame => frame.Contains(" Corrowin.")));
        notifier.Notify(exception, report =>
        {
            (report.Context, report.StackTrace, report.Severity) = (errorReport.Context, report.StackTrace ?? here, errorReport.Severity);
            foreach (var (category, metadata) in errorReport.MetadataPerCategory ?? []) report.Metadata[category] = metadata;
            errorReport.BeforeNotify?.Invoke(report);
            return true;
        });
    }

    public void OnApplicationPause(bool paused) => OnApplicationFocus(!paused);
    public void OnApplicationFocus(bool hasFocus) => SetCustomData("app", "inForeground", hasFocus);

    public void SetCustomData(string category, string attributeName, object? attributeValue)
    {
        if (isInitialized) notifier.SetMetadata(category, attributeName, attributeValue);
    }

    bool OnErrorEvent(ErrorEvent report)
    {
        if (ReportFilteringHandler.ShouldBeFilteredOut(report)) return false;
        report.Breadcrumbs.RemoveAll(BreadcrumbFilteringHandler.ShouldBeFilteredOut);
        if (report.Breadcrumbs.LastOrDefault()?.Metadata?.GetValueOrDefault("message") is string { Length: > 0 } last)
            report.Metadata[Custom] = new Dictionary<string, object?>(report.Metadata.GetValueOrDefault(Custom, nothing)) { ["last_breadcrumb_name"] = last };
        report.Context ??= report.Metadata.GetValueOrDefault("app")?.GetValueOrDefault("screen") as string;
        return true;
    }

    static string NameOf(Enum value) => $"{value}".ToLowerInvariant();
}
