using System.Globalization;
using System.Text.RegularExpressions;

namespace Aldervane;

/// As what this device and build are known to the publisher's services. A desktop takes the place of an Android phone.
public static partial class NativeInfo
{
    public const string DeviceType = "Desktop";

    public static string GetPlatform() => "android";
    public static string GetOSName() => "android";

    /// What stands after the system's name, if that ends in "OS", in small letters and without blanks.
    public static string GetOSVersion() => Machine.System.Split("OS", StringSplitOptions.RemoveEmptyEntries)[^1].ToLowerInvariant().Replace(" ", "");

    /// Its number alone.
    public static string GetOSVersionShort() => Number().Match(Machine.System) is { Success: true } number ? number.Value : Machine.System;

    public static string GetStore() => "google";
    public static string GetPackageName() => CommonConfig.GetConfig().NonMobileBundleId;
    public static string GetAppVersion() => Product.Version;

    /// Here it is the commit.
    public static string GetAppBuildNumber() => Product.Build is { Length: > 0 } build ? build : "0";

    public static string GetAndroidID() => IPhone.Current.DeviceId;

    /// One word in small letters.
    public static string GetDeviceModel() => Machine.Model.ToLowerInvariant().Replace(' ', '_').Replace(',', '_');

    public static string GetDeviceBrand() => GetDeviceManufacturer().ToLowerInvariant();
    public static string GetDeviceManufacturer() => OrUnknown(Machine.Maker);
    public static string GetDeviceCarrier() => OrUnknown(IPhone.Current.Carrier).ToLowerInvariant();
    static string OrUnknown(string fact) => fact.Length > 0 ? fact : "unknown";

    public static string GetLocale() => Machine.Locale;

    /// Its English name in small letters.
    public static string GetSystemLanguage() => CultureInfo.GetCultureInfo(Machine.Locale.Split('-')[0]).EnglishName.ToLowerInvariant();

    /// In minutes.
    public static int GetTimeZoneOffset() => (int)TimeZoneInfo.Local.GetUtcOffset(Loop.UtcNow).TotalMinutes;

    /// Whether nothing is forbidden to programs here.
    public static bool IsRooted() => Environment.IsPrivilegedProcess;

    /// Such as "LTE".
    public static string GetNetworkType() => IPhone.Current.NetworkType;

    /// Phones don't tell it either.
    public static string GetMacAddress() => "UNAVAILABLE";

    public static bool GetPushNotificationsEnabled() => IPhone.Current.IsPermitted("notifications");

    /// All there is to know, for somebody who helps the player.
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
        ["ifv"] = IPhone.Current.VendorId,
        ["device_id"] = IPhone.Current.DeviceId,
    };

    /// The same as a text, a fact a line.
    public static string GetNativeInfoString() => $"""
        NativeInfo=[NativeSessionProperties: DeviceCarrier={GetDeviceCarrier()}
        IdForVendor={IPhone.Current.VendorId}
        AdId={IPhone.Current.AdvertisingId}
        AdTrackingEnabled={IPhone.Current.AdvertisingId.Length > 0}
        Locale={GetLocale()}
        AppBuildNumber={GetAppBuildNumber()}
        DeviceBrand={GetDeviceBrand()}
        DeviceManufacturer={GetDeviceManufacturer()}
        DeviceModel={Machine.Model}
        IsRooted={IsRooted()}
        AndroidId={GetAndroidID()}
        MacAddress={GetMacAddress()}
        DeviceId={IPhone.Current.DeviceId}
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
