using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// This device and this build, as the server and the support know them. A desktop is taken for an Android phone.
public class AppDeviceInfo : DeviceInfo
{
    public AppDeviceInfo(int game, string bundle, BuildType buildType)
    {
        (Game, Bundle, BuildType) = (game, bundle, buildType);
        Rebuild();
        if (Engine.Get<LocManager>()?.LanguageSettings is { } language) OverrideLanguage(language.UserCurrentLanguageUnderscoreFullCodes);
    }

    public void Rebuild()
    {
        (Version, Platform, PlatformStore) = (Product.Version, Platform.Android, PlatformStore.GoogleCheckout);
        (OS, Device, Locale) = (Aldervane.NativeInfo.GetOSVersionShort(), GetDeviceModel(), "");
        (PushEnabled, AndroidId) = (Aldervane.NativeInfo.GetPushNotificationsEnabled(), Aldervane.NativeInfo.GetAndroidID());
    }

    public void OverrideLanguage(string language) => Locale = language;

    public static string GetDeviceModel() => Aldervane.NativeInfo.GetDeviceModel();

    /// Device details for support requests.
    public static Dictionary<string, string> GetInfoDictionary() => new()
    {
        ["app_version"] = Product.Version,
        ["device_brand"] = Aldervane.NativeInfo.GetDeviceBrand(),
        ["device_model"] = GetDeviceModel(),
        ["language"] = Aldervane.NativeInfo.GetSystemLanguage(),
        ["os"] = Machine.Platform,
        ["os_version"] = Aldervane.NativeInfo.GetOSVersion(),
        ["package_name"] = Aldervane.NativeInfo.GetPackageName(),
        ["platform"] = Instance.Platform.ToString(),
        ["device_id"] = IDevice.Current.DeviceId,
        ["device_carrier"] = Aldervane.NativeInfo.GetDeviceCarrier(),
        ["store"] = Instance.PlatformStore.ToString(),
    };
}
