namespace Aldervane;

/// By which id advertisers know the player. He may change or hide it whenever the game isn't in front.
public sealed class AdvertisingIdProvider(ICorrowinPlayerPrefs playerPrefs)
{
    const string AdIdPrefKey = "AdId";

    /// Null until it was asked for.
    string? known;

    public string AdvertisingId => known ?? "";
    public bool AdTrackingEnabled => AdvertisingId.Length > 0;

    public event Action<string>? OnAdvertisingIdChanged;

    public void RequestAdvertisingId()
    {
        if (IPhone.Current.AdvertisingId is var id && id == known) return;
        playerPrefs.SetOrDelete(AdIdPrefKey, known = id);
        OnAdvertisingIdChanged?.Invoke(id);
    }
}
