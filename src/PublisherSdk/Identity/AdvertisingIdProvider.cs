namespace Aldervane;

/// The player's advertising id. It is requested again after every pause, because the player can reset or hide it outside the game.
public sealed class AdvertisingIdProvider(ICorrowinPlayerPrefs playerPrefs)
{
    const string AdIdPrefKey = "AdId";

    /// Null before the first request.
    string? known;

    public string AdvertisingId => known ?? "";
    public bool AdTrackingEnabled => AdvertisingId.Length > 0;

    public event Action<string>? OnAdvertisingIdChanged;

    public void RequestAdvertisingId()
    {
        if (IDevice.Current.AdvertisingId is var id && id == known) return;
        playerPrefs.SetOrDelete(AdIdPrefKey, known = id);
        OnAdvertisingIdChanged?.Invoke(id);
    }
}
