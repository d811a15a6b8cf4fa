using Hollyrest;

namespace Tollmere.Ads;

/// Banner in the store that offers the season pass to players who get interstitials, and thanks those who buy it.
public class NoAdsBanner : Component
{
    readonly TurnOffAdsBannerAnimation banner = null!;

    bool isOffered;

    static bool IsOffer => Engine.Get<AdsManager>()?.CanTurnOffAds == true;

    /// Resets the banner, so that the offer slides in again. After a purchase it stays as it is, until OnUpdate replaces it with the thanks.
    public override void OnEnable()
    {
        if (isOffered && !IsOffer) return;
        isOffered = false;
        banner.Clear();
    }

    /// The season pass is bought in a popup above the store, so the thanks wait until the store is on top again.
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
