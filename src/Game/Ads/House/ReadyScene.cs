using Hollyrest;

namespace Tollmere.Ads;

/// What a network has ready. It is nothing any more once the game has begun anew: that may be in another language, or for another player.
sealed class ReadyScene
{
    AdsManager? game;

    public IHouseScene? Scene
    {
        get => game == Engine.Get<AdsManager>() ? field : null;
        set => (field, game) = (value, Engine.Get<AdsManager>());
    }
}
