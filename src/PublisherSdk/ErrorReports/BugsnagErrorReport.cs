namespace Corrowin.Bugsnag.Api.Public;

/// An exception to report, with its severity, context and metadata. BeforeNotify can change the event before it is sent.
public sealed record BugsnagErrorReport(
    Exception Exception, ErrorSeverity Severity = ErrorSeverity.Error, string? Context = null,
    Dictionary<string, IReadOnlyDictionary<string, object?>>? MetadataPerCategory = null, Action<ErrorEvent>? BeforeNotify = null);
