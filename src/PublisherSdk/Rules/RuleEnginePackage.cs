namespace Aldervane.RuleEngine;

/// Lets the other packages ask whether a predicate holds.
public sealed class RuleEnginePackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(10, "com.aldervane.sdk.ruleengine", "ruleengine", "2.2.0");

    public static PredicateService? PredicateApi => AldervaneServiceFactory.GetServiceIfExists<PredicateService>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new RuleEnginePackage());

    public override void Init()
    {
        var predicates = AldervaneServiceFactory.Register(new PredicateService(AldervaneServiceFactory.GetService<IBackgroundWork>()));
        // Others may know more of the player.
        predicates.AddNamespaceProcessor("User", static _ => null);
        predicates.AddNamespaceProcessor("Device", Device);
    }

    static object? Device(string key) => key switch
    {
        "AppVersion" => NativeInfo.GetAppVersion(),
        "DeviceModel" => Uri.EscapeDataString(NativeInfo.GetDeviceModel()),
        "DeviceBrand" => Uri.EscapeDataString(NativeInfo.GetDeviceBrand()),
        "OSName" => NativeInfo.GetOSName(),
        "OSVersionShort" => NativeInfo.GetOSVersionShort(),
        "Locale" => NativeInfo.GetLocale(),
        "IsRooted" => NativeInfo.IsRooted(),
        "NetworkType" => AldervaneServiceFactory.GetService<TelephonyStatusProvider>().TelephonyStatus,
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
        "deviceUniqueIdentifier" => IPhone.Current.DeviceId,
        "deviceName" => Environment.MachineName,
        "deviceType" => NativeInfo.DeviceType,
        "deviceModel" => Machine.Model,
        "graphicsDeviceName" => Machine.GraphicsName,
        "graphicsDeviceVendor" => Machine.GraphicsMaker,
        "graphicsDeviceVersion" => Machine.GraphicsVersion,
        "supportsAccelerometer" or "supportsGyroscope" or "supportsLocationService" or "supportsVibration" => false,
        "supportsAudio" => true,
        _ => null,
    };
}
