using Hollyrest;

namespace Tollmere.Ads;

/// Holds the loaded ad of a network until the game restarts. After that it is invalid, because the language or the player may have changed.
sealed class LoadedAd
{
    AdsManager? game;

    public IHouseAd? Ad
    {
        get => game == Engine.Get<AdsManager>() ? field : null;
        set;
    }

    /// Prepares an ad if none is loaded. If the game restarts meanwhile, the ad is invalid, too.
    public async Task Load(Func<Task<IHouseAd?>> prepare)
    {
        if (Ad is not null) return;
        var asking = Engine.Get<AdsManager>();
        (Ad, game) = (await prepare(), asking);
    }
}
