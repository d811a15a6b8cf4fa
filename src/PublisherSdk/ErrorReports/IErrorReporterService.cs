namespace Corrowin.ErrorReporter.Api.Package;

/// A destination for errors and breadcrumbs. It knows the player by ids only, never by name.
public interface IErrorReporterService
{
    string Name { get; }
    string? UserId { set; }
    string? DeviceToken { set; }

    void LeaveBreadcrumb(IBreadcrumb breadcrumb);
    void Log(string message, string breadcrumb);
    void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata);

    /// Attaches a value to every later error. Null removes the value.
    void SetCustomData(string category, string attributeName, object? attributeValue);

    /// Attaches an enabled feature and its variant to every later error, as a possible cause.
    void AddFeatureFlag(string name, string? variant);
    void ClearFeatureFlag(string name);
    void ClearFeatureFlags();

    void OnApplicationPause(bool paused);
    void OnApplicationFocus(bool hasFocus);
}

/// An event that may explain a later error. Type is the name of a <see cref="BreadcrumbType"/>.
public interface IBreadcrumb
{
    string Message { get; }
    string Type { get; }
    IReadOnlyDictionary<string, object?>? Metadata { get; }
}
