using System.Globalization;
using System.Text.RegularExpressions;

namespace Aldervane;

/// Facts about the device and the build in the form that the publisher's services expect. Even on a desktop, the platform, the system's name and the store are
/// those of an Android phone.
public static partial class NativeInfo
{
    public const string DeviceType = "Desktop";

    public static string GetPlatform() => "android";
    public static string GetOSName() => "android";

    /// The system's name and version in lower case without spaces. A name that ends in "OS" is left out.
    public static string GetOSVersion() => Machine.System.Split("OS", StringSplitOptions.RemoveEmptyEntries)[^1].ToLowerInvariant().Replace(" ", "");

    /// The version number alone, or the system's whole description if it contains no number.
    public static string GetOSVersionShort() => Number().Match(Machine.System) is { Success: true } number ? number.Value : Machine.System;

    public static string GetStore() => "google";
    public static string GetPackageName() => CommonConfig.GetConfig().NonMobileBundleId;
    public static string GetAppVersion() => Product.Version;

    /// The commit hash, or "0" if it is unknown.
    public static string GetAppBuildNumber() => Product.Build is { Length: > 0 } build ? build : "0";

    public static string GetAndroidID() => IDevice.Current.DeviceId;

    /// The model in lower case, with _ for spaces and commas.
    public static string GetDeviceModel() => Machine.Model.ToLowerInvariant().Replace(' ', '_').Replace(',', '_');

    public static string GetDeviceBrand() => GetDeviceManufacturer().ToLowerInvariant();
    public static string GetDeviceManufacturer() => OrUnknown(Machine.Maker);
    public static string GetDeviceCarrier() => OrUnknown(IDevice.Current.Carrier).ToLowerInvariant();
    static string OrUnknown(string fact) => fact.Length > 0 ? fact : "unknown";

    public static string GetLocale() => Machine.Locale;

    /// English name of the system's language, in lower case.
    public static string GetSystemLanguage() => CultureInfo.GetCultureInfo(Machine.Locale.Split('-')[0]).EnglishName.ToLowerInvariant();

    /// Offset from UTC in minutes.
    public static int GetTimeZoneOffset() => (int)TimeZoneInfo.Local.GetUtcOffset(Loop.UtcNow).TotalMinutes;

    /// Whether the game runs with administrator rights.
    public static bool IsRooted() => Environment.IsPrivilegedProcess;

    public static string GetNetworkType() => IDevice.Current.NetworkType;

    /// A fixed value, since phones don't reveal their MAC address either.
    public static string GetMacAddress() => "UNAVAILABLE";

    public static bool GetPushNotificationsEnabled() => IDevice.Current.IsPermitted("notifications");

    public static Dictionary<string, string> GetInfoDictionary() => new()
    {
        ["app_version"] = GetAppVersion(),
        ["app_build_number"] = GetAppBuildNumber(),
        ["device_brand"] = GetDeviceBrand(),
        ["device_model"] = GetDeviceModel(),
        ["device_manufacturer"] = GetDeviceManufacturer(),
        ["native_device_model"] = Machine.Model,
        ["is_rooted"] = IsRooted().ToString(),
        ["language"] = GetSystemLanguage(),
        ["tz_offset"] = GetTimeZoneOffset().ToString(CultureInfo.InvariantCulture),
        ["mac_address"] = GetMacAddress(),
        ["os"] = GetOSName(),
        ["os_version"] = GetOSVersion(),
        ["package_name"] = GetPackageName(),
        ["platform"] = GetPlatform(),
        ["device_carrier"] = GetDeviceCarrier(),
        ["store"] = GetStore(),
        ["ifv"] = IDevice.Current.VendorId,
        ["device_id"] = IDevice.Current.DeviceId,
    };

    public static string GetNativeInfoString() => $"""
        NativeInfo=[NativeSessionProperties: DeviceCarrier={GetDeviceCarrier()}
        IdForVendor={IDevice.Current.VendorId}
        AdId={IDevice.Current.AdvertisingId}
        AdTrackingEnabled={IDevice.Current.AdvertisingId.Length > 0}
        Locale={GetLocale()}
        AppBuildNumber={GetAppBuildNumber()}
        DeviceBrand={GetDeviceBrand()}
        DeviceManufacturer={GetDeviceManufacturer()}
        DeviceModel={Machine.Model}
        IsRooted={IsRooted()}
        AndroidId={GetAndroidID()}
        MacAddress={GetMacAddress()}
        DeviceId={IDevice.Current.DeviceId}
        OpenGLVersion={Machine.GraphicsVersion}
        TimeZoneOffset={GetTimeZoneOffset()}]

        App Version={GetAppVersion()}
        Device Model={GetDeviceModel()}
        System Language={GetSystemLanguage()}
        OS Name={GetOSName()}
        OS Version={GetOSVersion()}
        OS Version Shortened={GetOSVersionShort()}
        Package Name={GetPackageName()}
        Platform={GetPlatform()}
        Store={GetStore()}
        Device UID={GetAndroidID()}
        Push Notifications={GetPushNotificationsEnabled()}
        TZ Offset={GetTimeZoneOffset()}
        """;

    public static void LogNativeInfo() => XKWLogger.Log(GetNativeInfoString(), nameof(NativeInfo));

    [GeneratedRegex(@"\d[\d.]*")]
    private static partial Regex Number();
}
