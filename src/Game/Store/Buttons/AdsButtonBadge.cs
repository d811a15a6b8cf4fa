using Tollmere.Ads;

namespace Hollyrest;

/// Marks a video that earns more than usual just now, and offers that do.
public class AdsButtonBadge : StoreButtonBadge
{
    protected override int Count(StoreItemData item) => (item.Id, Engine.Get<AdsManager>()) switch
    {
        (StoreUtils.Video, { } ads) => ads.GetRewardedVideoBadgeCount(),
        (StoreUtils.OfferWall, _) => AdsManager.GetOfferWallCount(),
        _ => 0,
    };
}
