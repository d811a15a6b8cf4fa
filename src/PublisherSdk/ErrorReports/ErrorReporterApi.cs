using Corrowin.ErrorReporter.Api.Package;
using Corrowin.ErrorReporter.Api.Public;
using Corrowin.ErrorReporter.Services;

namespace Corrowin.ErrorReporter.Api.Internal;

/// Reports errors that don't reach the log, and breadcrumbs that may explain others. Logged exceptions are reported automatically.
public sealed class ErrorReporterApi(ErrorReporterServiceRegistry registry)
{
    public void LeaveBreadcrumb(IBreadcrumb breadcrumb, ErrorReporterServiceFilter filter = default) =>
        Tell(filter, service => service.LeaveBreadcrumb(breadcrumb));

    public void Log(string message, string breadcrumb, ErrorReporterServiceFilter filter = default) =>
        Tell(filter, service => service.Log(message, breadcrumb));

    public void ReportException(
        Exception exception, string? context = null, IReadOnlyDictionary<string, object?>? metadata = null, ErrorReporterServiceFilter filter = default) =>
        Tell(filter, service => service.ReportException(exception, context, metadata));

    /// <inheritdoc cref="IErrorReporterService.SetCustomData"/>
    public void SetCustomData(string category, string attributeName, object? attributeValue, ErrorReporterServiceFilter filter = default) =>
        Tell(filter, service => service.SetCustomData(category, attributeName, attributeValue));

    public void AddFeatureFlag(string name, string? variant = null, ErrorReporterServiceFilter filter = default) =>
        Tell(filter, service => service.AddFeatureFlag(name, variant));
    public void ClearFeatureFlag(string name, ErrorReporterServiceFilter filter = default) => Tell(filter, service => service.ClearFeatureFlag(name));
    public void ClearFeatureFlags(ErrorReporterServiceFilter filter = default) => Tell(filter, static service => service.ClearFeatureFlags());

    void Tell(ErrorReporterServiceFilter filter, Action<IErrorReporterService> what)
    {
        foreach (var service in registry.GetErrorReporterServices(filter)) what(service);
    }
}
