using Tollmere.Ads;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Store button for currency that is earned by watching a video or completing partners' offers.
public class StoreButtonAd : StoreButton
{
    const double CheckInterval = 1;

    readonly StoreAdsGroup storeAdsGroup = null!;
    readonly AdsButtonBadge adsButtonBadge = null!;

    /// Loading text, shown until a video or an offer is available.
    readonly EllipsisLabelAnimation ellipsisLabelAnimation = null!;

    /// Animations between loading and ready, and between the usual reward and a sale with higher ones.
    readonly List<ToggleAnimation> toggleAnimations = [], saleAnimations = [];
    readonly ImageLoader diamondSaleImage = null!;

    readonly Icon sign = null!;

    bool isReady, hasSale;
    double nextCheck;

    static AdsManager? Ads => Engine.Get<AdsManager>();

    bool IsVideo => StoreItemData?.Id == StoreUtils.Video;
    bool IsOfferWall => StoreItemData?.Id == StoreUtils.OfferWall;

    public override void OnCreate()
    {
        base.OnCreate();
        this.Listen(GameEvent.OnAdsVideoAdsConfigurationLoaded, SetVideo);
        this.Listen(GameEvent.OnAdsRewardedReward, SetDirty);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (StoreItemData is null) return;
        SetVideo();
        adsButtonBadge.SetData(StoreItemData);
        ellipsisLabelAnimation.SetData(StringConstants.Loading);
        sign.Kind = IsVideo ? "Play" : "ArrowRight";
        isReady = GetIsReady();
        toggleAnimations.ForEach(toggle => toggle.Set(isReady));
        nextCheck = Loop.Now + CheckInterval;
    }

    void SetVideo()
    {
        if (StoreItemData is not { } item) return;
        item.VideoData = Ads?.StoreVideoData;
        storeAdsGroup.SetData(item);
        SetDirty();
    }

    bool GetIsReady() =>
        IsVideo ? Ads?.IsAdsReady(ConstAdsPlacements.StoreVideo) == true : !IsOfferWall || AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (StoreItemData is null || Loop.Now < nextCheck) return;
        nextCheck = Loop.Now + CheckInterval;
        // Polling ends once the ad is ready. If it becomes unavailable again, a tap reports that.
        if (!isReady && GetIsReady())
        {
            isReady = true;
            toggleAnimations.ForEach(static toggle => toggle.Play(true));
            SetDirty();
        }
        if (hasSale || StoreUtils.IsOfferWallSale(StoreItemData)) SetDirty();
    }

    public override void Refresh()
    {
        if (StoreItemData is { } item) SetSale(item);
        base.Refresh();
        storeAdsGroup.Refresh();
        adsButtonBadge.Refresh();
    }

    void SetSale(StoreItemData item)
    {
        hasSale = isReady && StoreUtils.IsOfferWallSale(item);
        saleAnimations.ForEach(toggle => toggle.Set(hasSale));
        if (hasSale) diamondSaleImage.SetData(Images.GetImage(Configs.Ads.OfferwallSaleBanner.ImageSmallId));
        if (!IsOfferWall) return;
        StoreUtils.SetOfferWall(item, isReady);
        StoreGroup?.SetFields();
    }

    public override void Clear()
    {
        base.Clear();
        diamondSaleImage.Clear();
    }

    protected override void OnStoreItemViewed()
    {
        base.OnStoreItemViewed();
        EventManager.Invoke(UIEvent.OnStoreAdButtonSeen, StoreItemData);
    }

    public override void OnPressedHandler()
    {
        if (IsVideo) Ads?.TryShowVideo(tapped: Object);
        else if (IsOfferWall) Ads?.TryShowOfferWall();
    }
}
