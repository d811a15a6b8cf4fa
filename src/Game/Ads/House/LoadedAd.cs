using Hollyrest;

namespace Tollmere.Ads;

/// Holds the loaded ad of a network until the game restarts. After that it is invalid, because the language or the player may have changed.
sealed class LoadedAd
{
    AdsManager? game;

    public IHouseAd? Scene
    {
        get => game == Engine.Get<AdsManager>() ? field : null;
        set => (field, game) = (value, Engine.Get<AdsManager>());
    }
}
