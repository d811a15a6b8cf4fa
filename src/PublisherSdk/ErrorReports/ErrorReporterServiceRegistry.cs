using Corrowin.ErrorReporter.Api.Package;
using Corrowin.ErrorReporter.Api.Public;

namespace Corrowin.ErrorReporter.Services;

/// Everybody who takes errors, by a name in which neither case nor blanks around it count. The first is the default.
public sealed class ErrorReporterServiceRegistry
{
    readonly UserIdProvider userIdProvider;
    readonly DeviceTokenProvider deviceTokenProvider;
    readonly List<(string Key, IErrorReporterService Service)> services = [];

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

    /// Each once. An unknown name stands for the default.
    public IReadOnlyList<IErrorReporterService> GetErrorReporterServices(ErrorReporterServiceFilter filter)
    {
        if (filter.IncludeAllServices) return [.. services.Select(static one => one.Service)];
        string[] keys = [.. filter.ServiceNames.Select(KeyOf)];
        if (services.Count == 0) return [];
        var named = keys.Select(key => services.Find(one => one.Key == key).Service ?? services[0].Service);
        return [.. (filter.IncludeDefaultServices ? named.Prepend(services[0].Service) : named).Distinct()];
    }

    static string KeyOf(string name) =>
        name.ToLowerInvariant().Trim() is { Length: > 0 } key ? key : throw new ArgumentException($"Invalid Error Reporter Service name \"{name}\".");
}
