namespace Aldervane;

/// By which kind of mobile network the device is connected. Null until it has said.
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
