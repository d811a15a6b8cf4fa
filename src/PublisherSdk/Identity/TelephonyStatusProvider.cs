namespace Aldervane;

/// The type of the mobile network, such as "LTE". Null until the device has reported one.
public sealed class TelephonyStatusProvider
{
    public string? TelephonyStatus { get; private set; }

    public event Action<string>? OnTelephonyStatusChanged;

    internal void TelephonyStatusChanged(string telephonyStatus)
    {
        if (telephonyStatus.Length == 0 || telephonyStatus == TelephonyStatus) return;
        TelephonyStatus = telephonyStatus;
        OnTelephonyStatusChanged?.Invoke(telephonyStatus);
    }
}
