using System.Text.RegularExpressions;

namespace Aldervane;

/// As what this device and build are known to the publisher's services. A desktop takes the place of an Android phone.
public static partial class NativeInfo
{
    public const string DeviceType = "Desktop";

    public static string GetPlatform() => "android";
    public static string GetOSName() => "android";
    public static string GetOSVersion() => Machine.System;

    /// Its number alone.
    public static string GetOSVersionShort() => Number().Match(Machine.System) is { Success: true } number ? number.Value : Machine.System;

    public static string GetStore() => "google";
    public static string GetPackageName() => CommonConfig.GetConfig().NonMobileBundleId;
    public static string GetAppVersion() => Product.Version;
    public static string GetAndroidID() => IPhone.Current.DeviceId;

    /// One word in small letters.
    public static string GetDeviceModel() => Machine.Model.ToLowerInvariant().Replace(' ', '_').Replace(',', '_');

    public static string GetDeviceBrand() => Machine.Maker.ToLowerInvariant();
    public static string GetDeviceManufacturer() => Machine.Maker;
    public static string GetDeviceCarrier() => IPhone.Current.Carrier.ToLowerInvariant();
    public static string GetLocale() => Machine.Locale;

    /// In minutes.
    public static int GetTimeZoneOffset() => (int)TimeZoneInfo.Local.GetUtcOffset(Loop.UtcNow).TotalMinutes;

    /// Whether nothing is forbidden to programs here.
    public static bool IsRooted() => Environment.IsPrivilegedProcess;

    /// Such as "LTE".
    public static string GetNetworkType() => IPhone.Current.NetworkType;

    /// Phones don't tell it either.
    public static string GetMacAddress() => "UNAVAILABLE";

    public static bool GetPushNotificationsEnabled() => IPhone.Current.IsPermitted("notifications");

    [GeneratedRegex(@"\d[\d.]*")]
    private static partial Regex Number();
}
