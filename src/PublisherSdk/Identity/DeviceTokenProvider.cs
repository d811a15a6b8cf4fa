namespace Aldervane;

/// The token that identifies this device to the analytics collector. Null until the collector has issued one.
public sealed class DeviceTokenProvider(ICorrowinPlayerPrefs playerPrefs)
{
    const string DeviceTokenPrefKey = "Aldervane.Analytics.DeviceToken";

    public string? DeviceToken { get; private set; } = playerPrefs.GetString(DeviceTokenPrefKey, null);

    public event Action<string>? OnDeviceTokenChanged;

    public void DeviceTokenChanged(string? deviceToken)
    {
        if (string.IsNullOrEmpty(deviceToken)) return;
        playerPrefs.SetString(DeviceTokenPrefKey, DeviceToken = deviceToken);
        OnDeviceTokenChanged?.Invoke(deviceToken);
    }
}
