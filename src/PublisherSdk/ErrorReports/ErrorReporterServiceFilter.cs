namespace Corrowin.ErrorReporter.Api.Public;

/// Selects the error reporter services that a call reaches. The default is the one registered first.
public readonly record struct ErrorReporterServiceFilter
{
    readonly bool excludesDefaultServices;
    readonly IReadOnlyList<string>? serviceNames;

    /// Names don't matter when all services are included.
    public ErrorReporterServiceFilter(bool includeDefaultServices, bool includeAllServices = false, params IReadOnlyList<string> serviceNames) =>
        (excludesDefaultServices, IncludeAllServices, this.serviceNames) = (!includeDefaultServices, includeAllServices, serviceNames);

    public bool IncludeDefaultServices => !excludesDefaultServices;
    public bool IncludeAllServices { get; }
    public IReadOnlyList<string> ServiceNames => serviceNames ?? [];

    public static ErrorReporterServiceFilter ForAllServices() => new(includeDefaultServices: true, includeAllServices: true);
}
