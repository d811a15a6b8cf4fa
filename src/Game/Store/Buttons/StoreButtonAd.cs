using Tollmere.Ads;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Something that is paid for with attention: a video, or offers of others.
public class StoreButtonAd : StoreButton
{
    const double CheckInterval = 1;

    readonly StoreAdsGroup storeAdsGroup = null!;
    readonly AdsButtonBadge adsButtonBadge = null!;

    /// Says that there is nothing yet.
    readonly EllipsisLabelAnimation ellipsisLabelAnimation = null!;

    /// Between not ready and ready; between usual offers and those that pay more for a while.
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
        // What is ready stays so: a tap tells if that has changed.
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
