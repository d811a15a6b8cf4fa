using Tollmere.Transactions;
using Verrow.Common.Constants;
using static Hollyrest.GameConstants;

namespace Hollyrest;

public partial class StoreManager
{
    public StoreItemData? GetSeasonPassListing(SeasonPassData pass)
    {
        if (GetStoreFront(ConstSeasonPass.StoreFrontName) is { Items.Count: > 0 } front)
            return front.Items.Find(item => item.Id == (pass.IsNewUserPass ? Configs.SeasonPass.NewUserPass.StoreListingId : ConstSeasonPass.StoreListingName));
        Log.LogError("Season Pass Store not found", Log.Channel.Release);
        return null;
    }

    /// Returns null if the season pass isn't on sale.
    public async Task<Transaction?> BuySeasonPass(SeasonPassData pass, Action<Transaction> onBoughtLater) =>
        GetSeasonPassListing(pass) is { } listing ? await BuyStoreItem(listing, onBoughtLater: onBoughtLater) : null;

    /// Fire-and-forget: buys the season pass, claims the diamonds in it, and retries the transaction that couldn't be paid for.
    public static void StartSeasonPassPurchaseCoroutine(SeasonPassData pass, Transaction? failed) =>
        _ = OOCBundleCoroutines.TrySeasonPassOOCPurchase(pass, failed);
}
