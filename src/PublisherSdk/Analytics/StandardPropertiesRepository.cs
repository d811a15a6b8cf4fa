using System.Globalization;
using Aldervane.Core;

namespace Aldervane.Analytics.Repositories;

/// Device properties that are sent to the collector.
static class StandardPropertiesRepository
{
    /// Properties for requesting a device token.
    public static Dictionary<string, string?> Registration(string clientId) => new()
    {
        ["sys.client_generated_id"] = clientId,
        ["sys.ctx_install"] = clientId,
        ["sys.android_id"] = NativeInfo.GetAndroidID(),
        ["sys.mac_address"] = NativeInfo.GetMacAddress(),
        ["sys.platform"] = NativeInfo.GetPlatform(),
        ["sys.store"] = "Google",
        ["sys.build_target"] = NativeInfo.GetPlatform(),
        ["sys.distribution_channel"] = NativeInfo.GetStore(),
        ["sys.google_advertising_id"] = IDevice.Current.AdvertisingId,
        ["sys.app_set_id"] = IDevice.Current.VendorId,
    };

    /// Properties that are sent at every start. Those of other packages take precedence.
    public static Dictionary<string, object?> Current(DevicePropertiesStorage others)
    {
        var properties = new Dictionary<string, object?>
        {
            ["sys.sdk_version"] = CorePackage.PackageInfo.Version,
            ["sys.bundle"] = NativeInfo.GetPackageName(),
            ["sys.app_version"] = NativeInfo.GetAppVersion(),
            ["sys.os"] = NativeInfo.GetOSName(),
            ["sys.os_version"] = NativeInfo.GetOSVersion(),
            ["sys.tz_offset"] = NativeInfo.GetTimeZoneOffset(),
            ["sys.model"] = Machine.Model,
            ["sys.product_model_code"] = Machine.ProductName,
            ["sys.manufacturer"] = Uri.EscapeDataString(NativeInfo.GetDeviceManufacturer()),
            ["sys.locale"] = NativeInfo.GetLocale(),
            ["sys.build"] = CommonConfig.GetConfig().BuildType,
            ["sys.carrier"] = NativeInfo.GetDeviceCarrier(),
            ["sys.push_enabled"] = NativeInfo.GetPushNotificationsEnabled(),
            ["sys.processor_count"] = Environment.ProcessorCount,
            ["sys.is_rooted"] = NativeInfo.IsRooted() ? 1 : 0,
            ["sys.gpu_name"] = $"{Machine.GraphicsMaker} {Machine.GraphicsName}".Trim(),
            ["sys.processor_frequency_mhz"] = Machine.ProcessorMegahertz,
            ["sys.android_version_code"] = int.TryParse(NativeInfo.GetAppBuildNumber(), CultureInfo.InvariantCulture, out int build)
                ? build : NativeInfo.GetAppBuildNumber(),
            ["sys.system_memory"] = Machine.MemoryInMegabytes,
            ["sys.graphics_memory"] = Machine.GraphicsMemoryInMegabytes,
        };
        foreach (var (key, value) in others.All) properties[key] = value;
        return properties;
    }
}
