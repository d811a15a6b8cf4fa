using Hollyrest;
using Kinloft.Client.Config;
using Tollmere.Ads;
using Verrow.Common.Ads;

sealed class AdOfferSamples : Samples
{
    readonly FakeAdNetwork network = new();

    public AdOfferSamples()
    {
        Add("StoreButtonAd", () => Offer(StoreUtils.Video), ("first", () => Offer(StoreUtils.Video, first: true)), ("waiting", () => Offer(StoreUtils.Video, ready: false)),
            ("sale", () => Offer(StoreUtils.OfferWall, sale: true)), ("offers", () => Offer(StoreUtils.OfferWall)));
        Add("RvBonusPopup", ConstAdsPlacements.DailyBonus);
    }

    protected override void FillManagers() => Engine.Add<AdsManager>().Network = network;

    StoreItemData Offer(string id, bool ready = true, bool first = false, bool sale = false)
    {
        (network.IsReady, network.Video.WatchCount) = (ready, first ? 0 : 1);
        if (sale) ConfigService.Config["offerwall_sale_banner"] = FakeAdNetwork.SaleUntil(Stage.Loop.UtcNow.AddHours(5.5));
        else ConfigService.Config.Remove("offerwall_sale_banner");
        return StoreUtils.GetAdsItems().Find(item => item.Id == id)!;
    }
}
