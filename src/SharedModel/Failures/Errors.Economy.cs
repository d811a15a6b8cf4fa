using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

public static partial class Errors
{
    public static class Offers
    {
        public static Error InvalidRedemptionCode { get; } = Define(11001);
        public static Error OfferAlreadyRedeemed { get; } = Define(11002);
        public static Error OfferNotFound { get; } = Define(11003, "Offer Not Found", Status.NotFound);
        public static Error OfferNotAvailable { get; } = Define(11004);
        public static Error OfferTypeNotSupported { get; } = Define(11005);
        public static Error InvalidRedemptionAmount { get; } = Define(11006);
        public static Error OfferIncentiveNotCompleted { get; } = Define(11007);
    }

    public static class Economy
    {
        public static Error ExternalTransactionRequiredForThisPurchase { get; } = Define(15000);
        public static Error ExternalTransactionAlreadyProcessed { get; } = Define(15001);
        public static Error CannotCreditQuantity { get; } = Define(15010, "This quantity cannot be credited");
        public static Error InsufficientFunds { get; } = Define(15011, "Insufficient funds.");
        public static Error QuantityMustBeNonZero { get; } = Define(15020, "The quantity must not be zero");
        public static Error CannotDebitMoreThanCurrentBalance { get; } = Define(15021, "Cannot debit more than current balance.");
        public static Error TransactionRejectedByPolicy { get; } = Define(15030);
        public static Error InvalidCommodityPrice { get; } = Define(15050);
        public static Error MakeInvalidCommodityPriceError(string? messages) => Define(15050, $"{InvalidCommodityPrice.Message} {messages}");
        public static Error InvalidRedeemableCommodity(string message) => Define(15060, message);
        public static Error NoRedeemableCommoditiesAvailable { get; } = Define(15061);
        public static Error CostMismatch { get; } = Define(15062);
    }

    public static class Offerwall
    {
        public static Error InvalidRewardAmount { get; } = Define(23001);
        public static Error ErrorCreditingUser { get; } = Define(23002);
        public static Error InvalidSignature { get; } = Define(23004, "Invalid Signature", Status.Forbidden);
        public static Error UnableToValidateRequest { get; } = Define(23005, Status.Forbidden);
        public static Error ReachedAllowedLimit { get; } = Define(23006, "The allowed limit is reached");
    }

    public static class RetentionBonus
    {
        public static Error NoRetentionBonusSchedule { get; } = Define(44001, Status.NotFound);
        public static Error RetentionBonusAlreadyClaimed { get; } = Define(44002);
        public static Error BonusCreditTransactionFailed { get; } = Define(44003);
        public static Error TemplateUpdateFailed { get; } = Define(44004);
    }

    public static class Vanity
    {
        public static Error CannotEquipItemOwnership { get; } = Define(50001, "You cannot equip an item that you do not own");
        public static Error EquipItemFailed { get; } = Define(50002, "Equip custom item failed.", Status.InternalServerError);
        public static Error RemoveEquippedItemFailed { get; } = Define(50003, "Unable to remove the equipped item");
        public static Error InvalidVanityItem { get; } = Define(50004);
    }

    public static class Store
    {
        public static Error NoMatchingStore { get; } = Define(57001, Status.NotFound);
        public static Error PricePointNotFound { get; } = Define(57002, Status.NotFound);
        public static Error CreatePricePointNotFound(string? pricePointName) =>
            Define(57002, $"The referenced PricePointName {pricePointName} does not exist", Status.NotFound);
        public static Error PricePointSkuNotFound { get; } = Define(57003, "Price point SKU not found", Status.NotFound);
        public static Error CreatePricePointSkuNotFound(string? pricePointSkuName, string? store, string? bundle) =>
            Define(57003, $"No matching PricePointSku {pricePointSkuName} for store {store} and bundle {bundle}", Status.NotFound);
        public static Error StoreFrontNotFound { get; } = Define(57004, Status.NotFound);
        public static Error StoreListingNotFound { get; } = Define(57005, Status.NotFound);
        public static Error StoreNotSupported { get; } = Define(57006, "Purchase from the provided Store is not supported.", Status.Forbidden);
        public static Error ConsumableItemCanNotRestored { get; } = Define(57008, "Consumable items can not be restored", Status.Forbidden);
        public static Error DuplicateSkuInPricePointSkuRecords { get; } =
            Define(57009, "Duplicate Sku record was found in PricePointSkuRecord", Status.InternalServerError);
        public static Error NoDebugPurchaseInProduction { get; } = Define(57010, "Debug purchase is not allowed in Production", Status.Forbidden);
        public static Error InvalidPurchaseSku { get; } = Define(57011, "Cannot purchase the requested SKU via this endpoint", Status.Forbidden);
        public static Error PurchaseLimitExceeded { get; } = Define(57012, "The customer purchase limit for the StoreListing has been exceeded");
        public static Error BulkPurchaseUnavailable { get; } = Define(57013, "Bulk purchases may only be performed on internal store listings");
        public static Error PrerequisitesNotMet { get; } = Define(57014, "Prerequisites necessary to purchase this listing are not met");
        public static Error ExpirationAlreadySet { get; } = Define(57015, "This listing already has an expiration date");
        public static Error CannotTriggerListing { get; } = Define(57016, "This listing cannot be triggered");
        public static Error ListingExpired { get; } = Define(57017, "This listing has expired");
    }

    public static class Scratchers
    {
        public static Error NoMatchingCommodityPrice { get; } = Define(60001, "No commodity price configured for scratcher", Status.NotFound);
    }

    public static class Gacha
    {
        public static Error GachaNotFound { get; } = Define(78001, Status.NotFound);
        public static Error InvalidPrizeConfiguration { get; } = Define(78002, "Gacha prize configuration is invalid", Status.InternalServerError);
        public static Error InvalidExchangeCostConfiguration { get; } =
            Define(78003, "Gacha exchange cost configuration is invalid", Status.InternalServerError);
        public static Error PrizeBoxAlreadyClaimed { get; } = Define(78004);
        public static Error PrizeBoxHasNoLoot { get; } = Define(78005);
        public static Error DrawConfigNotFound { get; } = Define(78006, "The specified draw config does not exist.", Status.NotFound);
        public static Error EventNotActive { get; } = Define(78007);
        public static Error TooManyDraws { get; } = Define(78008);
        public static Error DrawLimitExceeded { get; } = Define(78009);
        public static Error NotEnoughFreeDraws { get; } = Define(78010);
        public static Error FreeDrawTokensNotSupported { get; } = Define(78011);
        public static Error CooldownActive { get; } = Define(78012);
    }

    public static class Gifting
    {
        public static Error GiftKeyNotFound { get; } = Define(82001, "Gifting configuration does not contain provided gift key", Status.NotFound);
    }

    public static class RotatingShops
    {
        public static Error ShopNotInitialized { get; } = Define(95001);
        public static Error TutorialUnavailable { get; } = Define(95002);
        public static Error CannotRefreshGlobalStock { get; } = Define(95003);
        public static Error CostMismatch { get; } = Define(95004);
        public static Error RefreshPending { get; } = Define(95005);
        public static Error FreeRefreshUnavailable { get; } = Define(95006);
        public static Error ItemNotFound { get; } = Define(95007);
        public static Error ShopNotAvailable { get; } = Define(95008);
        public static Error OfflineNotSupported { get; } = Define(95009, "The shop does not work offline");
        public static Error ConfigVersionOutOfDate { get; } = Define(95010);
        public static Error RefreshedTooSoon { get; } = Define(95011, "The shop was refreshed too soon");
        public static Error ItemAlreadyPurchased { get; } = Define(95012);
        public static Error OfflineStockNotAvailable { get; } = Define(95013);
        public static Error CannotRefreshUnpurchasedStock { get; } = Define(95014);
        public static Error RefreshNotAvailable { get; } = Define(95015);
        public static Error RequirementsNotMet { get; } = Define(95016);

        public static bool IsRotatingShopsError(Error error) => error.ErrorCode is >= 95001 and <= 95999;
    }

    public static class PiggyBank
    {
        public static Error StoreListingDontMatchActiveUserRecord { get; } =
            Define(105000, "Requested Store listing purchase doesn't match current user record");
    }

    public static class RewardInbox
    {
        public static Error Expired(int userId, string? rewardId, DateTime? expiration) =>
            Define(106000, $"Reward {rewardId} for user {userId} expired on {expiration:u}");
    }
}
