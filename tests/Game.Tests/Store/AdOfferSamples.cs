using Hollyrest;
using Kinloft.Client.Config;
using Tollmere.Ads;
using Verrow.Common.Ads;

sealed class AdOfferSamples : Samples
{
    FakeAds ads = null!;

    public AdOfferSamples()
    {
        Add("StoreButtonAd", () => Offer(StoreUtils.Video),
            ("first", () => Offer(StoreUtils.Video, first: true)),
            ("waiting", () => Offer(StoreUtils.Video, ready: false)),
            ("sale", () => Offer(StoreUtils.OfferWall, sale: true)),
            ("offers", () => Offer(StoreUtils.OfferWall)));
        Add("RvBonusPopup", new RvBonusPopup.Data(ConstAdsPlacements.DailyBonus));
        Add("RVInboxItemLayout", static () => FakeAds.Video);
        var waiting = () =>
        {
            ads.IsReady = false;
            return ConstAdsPlacements.ChallengeBonus;
        };
        Add("RewardedVideoButton", ConstAdsPlacements.ChallengeBonus, ("waiting", waiting));
    }

    protected override void FillManagers()
    {
        Engine.Add<AdsManager>();
        ads = FakeAds.Start();
    }

    StoreItemData Offer(string id, bool ready = true, bool first = false, bool sale = false)
    {
        (ads.IsReady, FakeAds.Video.WatchCount) = (ready, first ? 0 : 1);
        if (sale) ConfigService.Config["offerwall_sale_banner"] = FakeAds.SaleUntil(Stage.Loop.UtcNow.AddHours(5.5));
        else ConfigService.Config.Remove("offerwall_sale_banner");
        return StoreUtils.GetAdsItems().Find(item => item.Id == id)!;
    }
}
