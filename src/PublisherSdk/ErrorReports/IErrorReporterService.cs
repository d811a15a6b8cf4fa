namespace Corrowin.ErrorReporter.Api.Package;

/// Takes errors and what came before them. Of the player it learns numbers only.
public interface IErrorReporterService
{
    string Name { get; }
    string? UserId { set; }
    string? DeviceToken { set; }

    void LeaveBreadcrumb(IBreadcrumb breadcrumb);
    void Log(string message, string breadcrumb);
    void ReportException(Exception exception, string? context, IReadOnlyDictionary<string, object?>? metadata);

    /// Goes with every later error, until it is null.
    void SetCustomData(string category, string attributeName, object? attributeValue);

    /// What is switched on, and in which variant, goes with later errors: it may be why there are any.
    void AddFeatureFlag(string name, string? variant);
    void ClearFeatureFlag(string name);
    void ClearFeatureFlags();

    void OnApplicationPause(bool paused);
    void OnApplicationFocus(bool hasFocus);
}

/// Something that may explain a later error. The type is one of <see cref="BreadcrumbType"/>.
public interface IBreadcrumb
{
    string Message { get; }
    string Type { get; }
    IReadOnlyDictionary<string, object?>? Metadata { get; }
}
