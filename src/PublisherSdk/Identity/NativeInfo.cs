namespace Aldervane;

/// As what this device and build are known to the publisher's services. A desktop takes the place of an Android phone.
public static class NativeInfo
{
    public static string GetPlatform() => "android";
    public static string GetStore() => "google";
    public static string GetPackageName() => CommonConfig.GetConfig().NonMobileBundleId;
    public static string GetAndroidID() => IPhone.Current.DeviceId;
    public static bool GetPushNotificationsEnabled() => IPhone.Current.IsPermitted("notifications");
}
