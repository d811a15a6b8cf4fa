using Tollmere.Transactions;
using Verrow.Common.Constants;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// The season pass is sold on a shelf of its own.
public partial class StoreManager
{
    public StoreItemData? GetSeasonPassListing(SeasonPassData pass)
    {
        if (GetStoreFront(ConstSeasonPass.StoreFrontName) is { Items.Count: > 0 } front)
            return front.Items.Find(item => item.Id == (pass.IsNewUserPass ? Configs.SeasonPass.NewUserPass.StoreListingId : ConstSeasonPass.StoreListingName));
        Log.LogError("Season Pass Store not found", Log.Channel.Release);
        return null;
    }

    /// Null when nobody sells it.
    public async Task<Transaction?> BuySeasonPass(SeasonPassData pass, Action<Transaction> onBoughtLater) =>
        GetSeasonPassListing(pass) is { } listing ? await BuyStoreItem(listing, onBoughtLater: onBoughtLater) : null;

    /// For somebody who can't pay, and has diamonds waiting in the pass.
    public static void StartSeasonPassPurchaseCoroutine(SeasonPassData pass, Transaction? failed) =>
        _ = OOCBundleCoroutines.TrySeasonPassOOCPurchase(pass, failed);
}
