namespace Aldervane;

/// Current values of the "Device:" attributes in the publisher's predicates.
public sealed class DeviceAttributesProvider(TelephonyStatusProvider telephonyStatusProvider)
{
    public object? Get(string key) => key switch
    {
        "AppVersion" => NativeInfo.GetAppVersion(),
        "DeviceModel" => Uri.EscapeDataString(NativeInfo.GetDeviceModel()),
        "DeviceBrand" => Uri.EscapeDataString(NativeInfo.GetDeviceBrand()),
        "OSName" => NativeInfo.GetOSName(),
        "OSVersionShort" => NativeInfo.GetOSVersionShort(),
        "Locale" => NativeInfo.GetLocale(),
        "IsRooted" => NativeInfo.IsRooted(),
        "NetworkType" => telephonyStatusProvider.TelephonyStatus,
        "NetworkState" => NetworkReachabilityProvider.GetNetworkState(Machine.Network),
        "PushEnabled" => NativeInfo.GetPushNotificationsEnabled(),
        "TimeZoneOffset" => NativeInfo.GetTimeZoneOffset(),
        "batteryLevel" => Machine.BatteryLevel,
        "operatingSystem" => Machine.System,
        "operatingSystemFamily" => Machine.Platform,
        "processorType" => Machine.ProcessorName,
        "processorFrequency" => Machine.ProcessorMegahertz,
        "processorCount" => Environment.ProcessorCount,
        "systemMemorySize" => Machine.MemoryInMegabytes,
        "deviceUniqueIdentifier" => IDevice.Current.DeviceId,
        "deviceName" => Environment.MachineName,
        "deviceType" => NativeInfo.DeviceType,
        "deviceModel" => Machine.Model,
        "graphicsDeviceName" => Machine.GraphicsName,
        "graphicsDeviceVendor" => Machine.GraphicsMaker,
        "graphicsDeviceVersion" => Machine.GraphicsVersion,
        "graphicsDeviceType" => Machine.GraphicsApi,
        "graphicsDeviceID" => Machine.GraphicsId,
        "graphicsDeviceVendorID" => Machine.GraphicsMakerId,
        "graphicsMemorySize" => Machine.GraphicsMemoryInMegabytes,
        "graphicsShaderLevel" => Machine.ShaderLevel,
        "supportsComputeShaders" => Machine.HasComputeShaders,
        "supportsAccelerometer" or "supportsGyroscope" or "supportsLocationService" or "supportsVibration" => false,
        "supportsAudio" => true,
        _ => null,
    };
}
