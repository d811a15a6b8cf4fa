using Kinloft.Common.Modules.Device;

namespace Kinloft.Client.Services;

public static class TargetDtoExtensions
{
    /// Whether there are no targets, or one of them matches the device.
    public static bool AppliesToThisDevice(this IReadOnlyCollection<TargetDto>? targets, DeviceInfo? device = null) =>
        targets is null or { Count: 0 } || targets.Any(target => IsMatch(target, device ?? DeviceInfo.Instance));

    static bool IsMatch(TargetDto target, DeviceInfo device) =>
        (target.MinimumClientVersion is not { } minimum || minimum <= device.ClientVersion)
        && (target.MaximumClientVersion is not { } maximum || maximum > device.ClientVersion)
        && (target.Bundle is null or "Unknown" || target.Bundle == device.Bundle)
        && (target.Platform is Platform.Unknown or Platform.All || target.Platform == device.Platform)
        && (target.Store == PlatformStore.Unknown || target.Store == device.PlatformStore);
}
