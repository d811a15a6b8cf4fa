using Tollmere.Ads;

namespace Hollyrest;

/// Marks a video that earns more than usual just now, and offers that do.
public class AdsButtonBadge : StoreButtonBadge
{
    protected override (bool Shows, int Count) Judge(StoreItemData item) => (item.Id, Engine.Get<AdsManager>()) switch
    {
        (StoreUtils.Video, { } ads) => (ads.ShouldShowVideoBadge(), ads.GetRewardedVideoBadgeCount()),
        (StoreUtils.OfferWall, _) => (AdsManager.ShouldShowOfferWallBadge(), AdsManager.GetOfferWallCount()),
        _ => default,
    };
}
