using System.Globalization;
using Tollmere.Ads;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// What stands in the store without being in its catalogue: videos to watch and offers of others.
public static partial class StoreUtils
{
    public const string Video = "Video", OfferWall = "Offer_Wall", OfferWallSale = "OfferWall_Sale";

    /// Under which the present sale counts as seen. Null while there is none.
    public static string? OfferWallSaleKey => OfferWallSaleKeys.FirstOrDefault();

    /// One sale may begin before another ends.
    public static IEnumerable<string> OfferWallSaleKeys =>
        Configs.Ads.OfferwallSaleBanner.GetAllActive(Time.Now).Select(static sale => $"{OfferWallSale}_{sale.Name}");

    /// Also while there is nothing to watch or to do: the buttons say so.
    public static List<StoreItemData> GetAdsItems() => [SetRewardedVideo(new() { Id = Video }), SetOfferWall(new() { Id = OfferWall })];

    public static StoreItemData SetRewardedVideo(StoreItemData item) =>
        Set(item, StringConstants.Ads.WatchAVideo, StringConstants.Ads.EarnFreeDiamonds, Images.VideoStoreId, Video);

    /// As it looks just now: with its sale, while there is one and something to do in it.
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
