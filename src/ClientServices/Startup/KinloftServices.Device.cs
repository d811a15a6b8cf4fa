namespace Kinloft.Client.Services;

// Properties of the device that the game sets after the start. They are sent with all further requests.
public static partial class KinloftServices
{
    public static void SetCrandleToken(string? crandleToken) => Change(device => device.CrandleToken = crandleToken);

    public static void SetPushEnabled(bool pushEnabled) => Change(device => device.PushEnabled = pushEnabled);

    public static void SetDeviceLocale(string? locale) => Change(device => device.Locale = locale);

    /// Sets the branch, and clears the refresh data of the previous one.
    public static void SetAutoConfigBranch(string? branchName) => Change(device =>
        (device.AutoConfigBranch, device.AutoConfigRefreshTime, device.AutoConfigHash) = (branchName, null, null));

    public static void ResetAutoConfigBranch() => SetAutoConfigBranch(null);

    /// Sets the refresh data. Requests only contain it after another property has changed.
    public static void UpdateAutoConfigRefreshData(string? hash, long? timestamp) =>
        (DeviceInfo.Instance.AutoConfigRefreshTime, DeviceInfo.Instance.AutoConfigHash) = (timestamp, hash);

    static void Change(Action<DeviceInfo> change)
    {
        change(DeviceInfo.Instance);
        NetworkService.UpdateDefaultQueryString();
    }
}
