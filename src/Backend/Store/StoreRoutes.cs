using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Offers;
using Hollyrest.Backend.Seasons;
using Verrow.Common;
using Verrow.Common.Infrastructure;
using Verrow.Common.Store;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Store;

static class StoreRoutes
{
    public static void MapStore(this IEndpointRouteBuilder server)
    {
        Purchases.Prepare(server.Data);

        server.Get("store", GetStore);
        server.Post<PurchaseRequest>("store/internal/purchase", Buy);
        server.Post<StoreExchangeRequest>("verrow-store/exchange", Exchange);
        server.Get("store/productids",
            static call => Response.Success(new ProductIdsResponseDto { ProductIds = [], Version = Assortment.At(call.Now).Version }));
    }

    /// Returns the store and the player's purchase counts. Storefronts are left out if the game has the current version.
    static Response<StoreResponseDto> GetStore(Call call)
    {
        var today = Assortment.At(call.Now);
        return new StoreResponseDto
        {
            Store = new() { Version = today.Version, StoreFronts = call.Query("version") == today.Version ? null : today.Store.StoreFronts },
            PurchaseCounts = PurchasesOf(call).ToResponse(),
        };
    }

    static Response<PurchaseResponse> Buy(Call call, PurchaseRequest request)
    {
        var (purchases, holdings) = (PurchasesOf(call), Holdings.Of(call));
        var listing = Assortment.At(call.Now).Find(request.StoreListingName);
        // Idempotency: a purchase that is sent again gets its first result, even if the listing has expired since.
        if (holdings.Find(request.TransactionId) is { } made) return new PurchaseResponse { TransactionResponse = made, PurchasedStoreListing = listing };
        if (listing is null) return Errors.Store.StoreListingNotFound;
        var passes = listing.Name is Assortment.Pass or Assortment.PassForNewcomers ? new Passes(call) : null;
        var pass = passes?.Running.FirstOrDefault(one => one.Season.IsOfNewcomers == (listing.Name == Assortment.PassForNewcomers));
        // A season pass can be bought once per season.
        if (purchases.IsSoldOut(listing) || pass is { IsPaid: true }) return Errors.Store.PurchaseLimitExceeded;
        if (passes is not null && pass is null) return Errors.Store.PrerequisitesNotMet;
        // The store's daily gift is disabled while the login rewards contain one.
        bool isDailyGift = listing.Name == Assortment.DailyGift;
        if (isDailyGift && ConfigurationRoutes.Find(call, "use_gifting_tree_for_daily_reward", false)) return Errors.Store.StoreListingNotFound;
        var progress = Assortment.IsStep(listing) ? new OfferProgress(call) : null;
        if (progress?.IsNext(listing.Name!) == false) return VerrowErrors.EndlessOffer.InvalidStoreListingForCurrentProgress;

        var prices = listing.Debit!.Adjustments!;
        if (!call.IsCurrentPrice(prices)) return Errors.Economy.CostMismatch;
        var reason = new Reason(
            prices is [] ? LedgerEntryType.StoreFreeItem : LedgerEntryType.PurchaseCredit, ReferenceType.StoreListingName,
            listing.Name, LedgerEntryType.PurchaseDebit)
        {
            TransactionId = request.TransactionId,
        };
        var paid = holdings.Change(reason,
            [.. prices.Select(static price => Goods.Some(price.CommodityKey, -price.Quantity)), .. listing.Credit!.Adjustments!]);
        if (paid.Error is { } error) return error;

        purchases.Add(listing);
        if (pass is not null) passes!.Open(pass);
        progress?.Advance();
        if (isDailyGift) AchievementTracker.Advance(call, AchievementTypes.DailyGiftCollections);
        return new PurchaseResponse { TransactionResponse = paid.Data, PurchasedStoreListing = listing };
    }

    /// Exchanges diamonds for the same number of coins, for players who lack coins for a purchase.
    static Response<InventoryTransactionResponse> Exchange(Call call, StoreExchangeRequest request)
    {
        var (cost, reward) = (Goods.Diamonds(request.Quantity), Goods.Coins(request.Quantity));
        if ((request.CostId, request.RewardId) != (cost.CommodityKey, reward.CommodityKey)) return Errors.Economy.InvalidCommodityPrice;
        if (request.Quantity <= 0) return Errors.General.ParameterValidationFailed;
        if (!call.IsCurrentPrice([cost])) return Errors.Economy.CostMismatch;
        return Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.DiamondToCoinConvertCredit, VerrowReferenceType.Store, Payment: VerrowLedgerEntryType.DiamondToCoinConvertDebit)
            {
                TransactionId = request.TransactionId,
            },
            [Goods.Diamonds(-request.Quantity), reward]);
    }

    static Purchases PurchasesOf(Call call) => new(call.Data, call.PlayerId, call.Now);
}
