using Tollmere.Ads;

namespace Hollyrest;

/// Badge for a video or an offer wall that currently pays more than usual.
public class AdsButtonBadge : StoreButtonBadge
{
    protected override (bool Shows, int Count) Judge(StoreItemData item) => (item.Id, Engine.Get<AdsManager>()) switch
    {
        (StoreUtils.Video, { } ads) => (ads.ShouldShowVideoBadge(), ads.GetRewardedVideoBadgeCount()),
        (StoreUtils.OfferWall, _) => (AdsManager.ShouldShowOfferWallBadge(), AdsManager.GetOfferWallCount()),
        _ => default,
    };
}
