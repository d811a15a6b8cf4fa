using Hollyrest;
using Tollmere.Ads;
using Tollmere.Econ;
using Tollmere.Transactions;

sealed class VideoOfferSamples : Samples
{
    static readonly StoreItemData first = Offer(firstWatch: true);

    public VideoOfferSamples()
    {
        Add("StoreAdsGroup", Offer(firstWatch: false), ("first", first));
        Add("FirstTimeStoreGroup", first);
    }

    static StoreItemData Offer(bool firstWatch) => new()
    {
        Id = "Video",
        VideoData = new VideoData { FirstWatch = firstWatch, RewardLineItem = new(Table.Currency, Currency.Diamonds, 5), FirstWatchRewardLineItem = new(Table.Currency, Currency.Diamonds, 25) },
    };
}
