namespace Aldervane;

/// By which id advertisers know the player. He may change or hide it whenever the game isn't in front.
public sealed class AdvertisingIdProvider
{
    public string AdvertisingId { get; private set; } = "";
    public bool AdTrackingEnabled => AdvertisingId.Length > 0;

    public event Action<string>? OnAdvertisingIdChanged;

    public void RequestAdvertisingId()
    {
        if (IPhone.Current.AdvertisingId is var id && id == AdvertisingId) return;
        AdvertisingId = id;
        OnAdvertisingIdChanged?.Invoke(id);
    }
}
