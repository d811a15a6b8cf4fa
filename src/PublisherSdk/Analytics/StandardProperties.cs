using Aldervane.Core;

namespace Aldervane.Analytics.Repositories;

/// The facts by which the collector knows a device.
static class StandardProperties
{
    /// With which it asks for its token.
    public static Dictionary<string, string?> Registration(string clientId) => new()
    {
        ["sys.client_generated_id"] = clientId,
        ["sys.ctx_install"] = clientId,
        ["sys.android_id"] = NativeInfo.GetAndroidID(),
        ["sys.platform"] = NativeInfo.GetPlatform(),
        ["sys.store"] = "Google",
        ["sys.build_target"] = NativeInfo.GetPlatform(),
        ["sys.distribution_channel"] = NativeInfo.GetStore(),
        ["sys.google_advertising_id"] = IPhone.Current.AdvertisingId,
        ["sys.app_set_id"] = IPhone.Current.VendorId,
    };

    /// As they are at every start.
    public static Dictionary<string, object?> Current() => new()
    {
        ["sys.sdk_version"] = CorePackage.PackageInfo.Version,
        ["sys.bundle"] = NativeInfo.GetPackageName(),
        ["sys.app_version"] = Product.Version,
        ["sys.os"] = NativeInfo.GetPlatform(),
        ["sys.os_version"] = Machine.System,
        ["sys.tz_offset"] = (int)TimeZoneInfo.Local.GetUtcOffset(Loop.UtcNow).TotalMinutes,
        ["sys.model"] = Machine.Model,
        ["sys.locale"] = Machine.Locale,
        ["sys.build"] = CommonConfig.GetConfig().BuildType,
        ["sys.carrier"] = IPhone.Current.Carrier,
        ["sys.push_enabled"] = NativeInfo.GetPushNotificationsEnabled(),
        ["sys.processor_count"] = Environment.ProcessorCount,
        ["sys.system_memory"] = Machine.MemoryInMegabytes,
    };
}
