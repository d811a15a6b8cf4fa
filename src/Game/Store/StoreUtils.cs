using Tollmere.Transactions;

namespace Hollyrest;

/// Rules for the store's items: whether they are visible, affordable and marked with a badge.
public static partial class StoreUtils
{
    // ---- visibility and availability ----

    public static bool IsTimeLocked(StoreItemData item) => (item.EndTime != 0 && item.EndTime < Time.Now) || (item.Start != 0 && Time.Now < item.Start);
    public static bool IsLevelLocked(StoreItemData item) => GlobalData.Level < item.MinLevel;
    public static bool IsLimitLocked(StoreItemData item) => item.IsClaimed;

    /// Items that can be bought again later stay visible until then.
    public static bool IsVisible(StoreItemData item) =>
        item.Enabled && !(item.IsClaimed && item.RefreshTime == 0) && !IsTimeLocked(item) && !IsLevelLocked(item) && !HasNoNewPlant(item);

    /// Whether a seed pack box guarantees a new plant although the player has already found all of its plants.
    static bool HasNoNewPlant(StoreItemData item) => item.Rewards is [var reward] && reward.IsSeedPackBox()
        && GlobalData.GameData?.SeedPackBoxes[reward.id] is { GuaranteedNew: true } box && !NurtureUtils.HasGuaranteedNewPlant(box);

    public static bool IsPurchaseable(StoreItemData? item) => item is { IsClaimed: false } && IsVisible(item);
    public static bool IsFreeAndUnclaimed(StoreItemData? item) => item is { IsFree: true } && IsPurchaseable(item);

    /// Sets the refresh time to the next reset of the purchase limit, which happens daily.
    public static void UpdateRefreshTime(StoreItemData item)
    {
        var now = Time.ToUtcTime(Time.Now);
        var day = now.TimeOfDay > item.PurchaseLimitResetTime ? now.Date.AddDays(1) : now.Date;
        item.RefreshTime = Time.ToLong(day + item.PurchaseLimitResetTime);
    }

    // ---- badges: red for free or new items, green for limited offers that were seen ----

    public static bool UseForRedBadge(StoreItemData item) => IsPurchaseable(item) && (item.IsFree || (item.IsLimitedTime && !HasBeenViewed(item)));
    public static bool UseForGreenBadge(StoreItemData item) => IsPurchaseable(item) && item is { IsFree: false, IsLimitedTime: true } && HasBeenViewed(item);
    public static bool UseForBadge(StoreItemData item) => UseForRedBadge(item) || UseForGreenBadge(item);

    public static bool HasBeenViewed(StoreItemData item) => item.StoreListing is null || IsStoreItemViewed(item.ViewID);
    public static bool IsStoreItemViewed(string key) => LocalStorage.GetFlag(StoreManager.ViewedStoreItems, key, false);

    // ---- missing currency ----

    /// Missing amount of the first cost that the player can't pay, or default if there is enough of everything.
    public static LineItem GetMissingAmount(Transaction? transaction) => GetMissingAmount(transaction?.Costs);
    public static LineItem GetMissingAmount(ItemData? item) => GetMissingAmount(item?.Costs);
    public static LineItem GetMissingAmount(StoreItemData? item) => GetMissingAmount(item?.Costs);
    public static LineItem GetMissingAmount(LineItem cost) => Owned(cost) >= cost.c ? default : cost with { c = cost.c - Owned(cost) };
    static LineItem GetMissingAmount(List<LineItem>? costs) => costs?.Select(GetMissingAmount).FirstOrDefault(static missing => !missing.IsDefault) ?? default;
    static int Owned(LineItem item) => GlobalData.UserData?.Inventory?.GetCount(item) ?? 0;

    /// Whether a transaction brings only diamonds, which would make no sense to pay for with diamonds.
    public static bool IsForDiamonds(this Transaction? transaction) =>
        transaction is { Rewards.Count: > 0 } && transaction.Rewards.TrueForAll(LineItemUtils.IsDiamonds);

    /// Number of diamonds that can be claimed as soon as the season pass is bought.
    public static long GetDiamondsInPass(SeasonPassData pass) =>
        pass.GetClaimablePaidTrackRewards().Where(LineItemUtils.IsDiamonds).Sum(static reward => reward.c);

    // ---- the whole store ----

    /// Builds the store anew, since purchases and time change what is on sale.
    public static CompositeStoreData UpdateSales(CompositeStoreData store) => Engine.Get<StoreManager>()?.GetCompositeStore(store.Name) ?? store;

    /// Disables items that provide less than the missing amount.
    public static void FilterShortItems(IEnumerable<StoreItemData> items, long missing)
    {
        foreach (var item in items.Where(item => CombinedRewards(item).c < missing)) item.Enabled = false;
    }

    // ---- buying a bundle ----

    /// Buys a bundle. The store's popups block their input between the two transaction events.
    public static async Task BuyBundle(StoreItemData listing, Action<Transaction>? onFinished = null)
    {
        EventManager.Invoke(UIEvent.OnStoreTransactionPending, true);
        Transaction? transaction = null;
        try
        {
            var root = CanvasManager.Instance?.TopPopup?.Get<OutOfCurrencyPopup>()?.Transaction;
            if (Engine.Get<StoreManager>() is { } store) transaction = await store.BuyStoreItem(listing, root, onFinished);
        }
        finally
        {
            EventManager.Invoke(UIEvent.OnStoreTransactionFinished, transaction);
            EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);
        }
    }
}
