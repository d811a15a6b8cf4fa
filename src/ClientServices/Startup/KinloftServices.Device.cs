namespace Kinloft.Client.Services;

// What the game learns about the device after the start; the next call tells the server.
public static partial class KinloftServices
{
    public static void SetCrandleToken(string? crandleToken) => Change(device => device.CrandleToken = crandleToken);

    public static void SetPushEnabled(bool pushEnabled) => Change(device => device.PushEnabled = pushEnabled);

    public static void SetDeviceLocale(string? locale) => Change(device => device.Locale = locale);

    /// What is known of the branch before doesn't hold for this one.
    public static void SetAutoConfigBranch(string? branchName) => Change(device =>
        (device.AutoConfigBranch, device.AutoConfigRefreshTime, device.AutoConfigHash) = (branchName, null, null));

    public static void ResetAutoConfigBranch() => SetAutoConfigBranch(null);

    /// The server hears of it with the next change of another kind.
    public static void UpdateAutoConfigRefreshData(string? hash, long? timestamp) =>
        (DeviceInfo.Instance.AutoConfigRefreshTime, DeviceInfo.Instance.AutoConfigHash) = (timestamp, hash);

    static void Change(Action<DeviceInfo> change)
    {
        change(DeviceInfo.Instance);
        NetworkService.UpdateDefaultQueryString();
    }
}
