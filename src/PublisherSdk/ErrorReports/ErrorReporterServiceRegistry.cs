using Corrowin.ErrorReporter.Api.Internal;
using Corrowin.ErrorReporter.Api.Package;
using Corrowin.ErrorReporter.Api.Public;

namespace Corrowin.ErrorReporter.Services;

/// The registered error reporter services, by case-insensitive, trimmed name. The first one is the default.
public sealed class ErrorReporterServiceRegistry
{
    readonly UserIdProvider userIdProvider;
    readonly DeviceTokenProvider deviceTokenProvider;
    readonly List<(string Key, IErrorReporterService Service)> services = [];
    readonly StubErrorReporterService stub = new();

    public ErrorReporterServiceRegistry(UserIdProvider userIdProvider, DeviceTokenProvider deviceTokenProvider)
    {
        (this.userIdProvider, this.deviceTokenProvider) = (userIdProvider, deviceTokenProvider);
        userIdProvider.OnUserIdChanged += id => services.ForEach(one => one.Service.UserId = id);
        deviceTokenProvider.OnDeviceTokenChanged += token => services.ForEach(one => one.Service.DeviceToken = token);
    }

    public void RegisterErrorReporterService(IErrorReporterService service)
    {
        string key = KeyOf(service.Name);
        if (services.Exists(one => one.Key == key))
        {
            XKWLogger.LogWarning($"An Error Reporter Service named {key} was already registered.");
            return;
        }
        service.UserId = userIdProvider.UserId;
        service.DeviceToken = deviceTokenProvider.DeviceToken;
        services.Add((key, service));
    }

    /// The selected services without duplicates. An unknown name selects the default service.
    public IReadOnlyList<IErrorReporterService> GetErrorReporterServices(ErrorReporterServiceFilter filter)
    {
        var usual = services.Count > 0 ? services[0].Service : stub;
        var named = filter.IncludeAllServices ? services.Select(static one => one.Service)
            : filter.ServiceNames.Select(KeyOf).Select(key => services.Find(one => one.Key == key).Service ?? usual);
        return [.. (filter.IncludeDefaultServices ? named.Prepend(usual) : named).Distinct()];
    }

    static string KeyOf(string name) =>
        name.ToLowerInvariant().Trim() is { Length: > 0 } key ? key : throw new ArgumentException($"Invalid Error Reporter Service name \"{name}\".");
}
