using Hollyrest;

namespace Tollmere.Ads;

/// In the store: tells those who see ads that they haven't asked for what ends them, and thanks whoever has bought it.
public class NoAdsBanner : Component
{
    readonly TurnOffAdsBannerAnimation banner = null!;

    bool isOffered;

    static bool IsOffer => Engine.Get<AdsManager>()?.CanTurnOffAds == true;

    /// The thanks of an earlier visit are over, and an offer slides in again.
    public override void OnEnable()
    {
        if (isOffered && !IsOffer) return;
        isOffered = false;
        banner.Clear();
    }

    /// The pass is bought above the store: the thanks wait until the player is back.
    public override void OnUpdate()
    {
        if (isOffered == IsOffer || isOffered && CanvasManager.Top != Object.Above<StorePopup>()?.Object) return;
        isOffered = !isOffered;
        if (isOffered) banner.ShowBanner(true);
        else banner.OnAdsRemoved();
    }

    public void OnPressed()
    {
        if (isOffered) SeasonPassManager.ShowActivatePopup(GlobalData.SeasonPassData);
    }
}
