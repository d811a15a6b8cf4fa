namespace Corrowin.Bugsnag.Api.Public;

/// An error with all that its reporter knows of it. He may have a last look at it before it goes.
public sealed record BugsnagErrorReport(
    Exception Exception, ErrorSeverity Severity = ErrorSeverity.Error, string? Context = null,
    Dictionary<string, IReadOnlyDictionary<string, object?>>? MetadataPerCategory = null, Action<ErrorEvent>? BeforeNotify = null);
