using System.Globalization;
using Tollmere.Ads;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Items of the store that aren't in its catalogue: rewarded videos and the offer wall.
public static partial class StoreUtils
{
    public const string Video = "Video", OfferWall = "Offer_Wall", OfferWallSale = "OfferWall_Sale";

    /// Key under which the current sale is saved as seen; null if there is none.
    public static string? OfferWallSaleKey => OfferWallSaleKeys.FirstOrDefault();

    /// Keys of all current sales, which may overlap.
    public static IEnumerable<string> OfferWallSaleKeys =>
        Configs.Ads.OfferwallSaleBanner.GetAllActive(Time.Now).Select(static sale => $"{OfferWallSale}_{sale.Name}");

    /// Always returns both items. Their buttons show whether a video or an offer is available.
    public static List<StoreItemData> GetAdsItems() => [SetRewardedVideo(new() { Id = Video }), SetOfferWall(new() { Id = OfferWall })];

    public static StoreItemData SetRewardedVideo(StoreItemData item) =>
        Set(item, StringConstants.Ads.WatchAVideo, StringConstants.Ads.EarnFreeDiamonds, Images.VideoStoreId, Video);

    /// Fills in the texts and picture of the offer wall, or those of a sale if one is running and offers are available.
    public static StoreItemData SetOfferWall(StoreItemData item, bool isReady = true)
    {
        item.SaleLabel = null;
        if (!isReady || !IsOfferWallSale(item)) return Set(item, StringConstants.Ads.CompleteOffers, StringConstants.Ads.ClaimFreeDiamonds, Images.OfferWallId, OfferWall);
        var banner = Configs.Ads.OfferwallSaleBanner;
        if (banner.GetSaleEnd(Time.Now) is > 0 and var end) item.SaleLabel = $"{Icons.clock} {TextFormat.ToRemainingTime(end)}";
        return Set(item, StringConstants.Ads.CompleteOffersSale,
            Loc.Get(banner.PercentText, StringConstants.Ads.ClaimFreeDiamondsSale), banner.ImageId, OfferWallSaleKey!);
    }

    static StoreItemData Set(StoreItemData item, string name, string description, int image, string key)
    {
        (item.Name, item.DisplayName, item.Description, item.Image, item.SaveKey) =
            (name, name, description, image.ToString(CultureInfo.InvariantCulture), key);
        return item;
    }

    public static bool IsOfferWallSale(StoreItemData item) => item.Id == OfferWall && Configs.Ads.OfferwallSaleBanner.IsActive(Time.Now);
}
