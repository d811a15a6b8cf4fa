using Hollyrest;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

/// What players get for watching videos and trying offers: whether there is something just now, and what to tell whoever asks in vain.
public class AdsManager : Component
{
    public IAdNetwork Network { get; set; } = new NoAdNetwork();

    public VideoData? StoreVideoData => Network.GetVideoData(ConstAdsPlacements.StoreVideo);

    public override void OnCreate() => this.Listen(GameEvent.OnShowOfferWall, TryShowOfferWall);

    public bool IsAdsReady(string placement) => Network.GetVideoData(placement) is not null && Network.IsVideoReady(placement);

    /// And the player may still watch it today.
    public bool IsAdsAvailable(string placement) => IsAdsReady(placement) && Network.GetVideoData(placement) is { IsUsedUp: false };

    public bool IsOfferReady(string placement) => Network.IsOfferWallReady(placement);

    // ---- showing ----

    public async Task TryShowVideo(string placement)
    {
        if (!IsAdsReady(placement)) Tell(StringConstants.Ads.VideoNotAvailableTitle, StringConstants.Ads.NotAvailableBody);
        else if (!IsAdsAvailable(placement)) Tell(StringConstants.Ads.MaxWatchTitle, StringConstants.Ads.MaxWatchBody);
        else if (await Network.ShowVideo(placement) && Network.GetVideoData(placement) is { } video)
        {
            video.WatchCount++;
            EventManager.Invoke(GameEvent.OnAdsRewardedReward, video);
        }
    }

    public void TryShowOfferWall()
    {
        if (IsOfferReady(ConstAdsPlacements.StoreOfferWall)) Network.ShowOfferWall(ConstAdsPlacements.StoreOfferWall);
        else Tell(StringConstants.Ads.OfferNotAvailableTitle, StringConstants.Ads.NotAvailableBody);
    }

    /// After something was won, as long as there is a video.
    public void TryShowBonusAdsPopup(string placement)
    {
        if (IsAdsAvailable(placement)) Engine.Get<CanvasManager>()?.OpenPopup<RvBonusPopup>(placement);
    }

    static void Tell(string title, string body) => Engine.Get<CanvasManager>()?.Message(title, body, StringConstants.Ok);

    // ---- what the store's badges count ----

    /// So much is new there.
    public int BadgeCount => GetRewardedVideoBadgeCount() + GetOfferWallCount();

    public int GetRewardedVideoBadgeCount() => ShouldShowVideoBadge() && !StoreUtils.IsStoreItemViewed(StoreUtils.Video) ? 1 : 0;
    public int GetOfferWallCount() => ShouldShowOfferWallBadge() && !StoreUtils.IsStoreItemViewed(StoreUtils.OfferWallSaleKey!) ? 1 : 0;

    public bool ShouldShowBadge() => ShouldShowVideoBadge() || ShouldShowOfferWallBadge();
    public bool ShouldShowVideoBadge() => IsAdsAvailable(ConstAdsPlacements.StoreVideo) && StoreUtils.IsVideoFirstWatch(StoreVideoData);
    public bool ShouldShowOfferWallBadge() => IsOfferReady(ConstAdsPlacements.StoreOfferWall) && Configs.Ads.OfferwallSaleBanner.IsActive(Time.Now);
}
