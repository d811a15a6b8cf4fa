using Tollmere.Transactions;

namespace Hollyrest;

/// What holds for a single thing that the store sells.
public static partial class StoreUtils
{
    // ---- whether it shows and can be had ----

    public static bool IsTimeLocked(StoreItemData item) => (item.EndTime != 0 && item.EndTime < Time.Now) || (item.Start != 0 && Time.Now < item.Start);
    public static bool IsLevelLocked(StoreItemData item) => GlobalData.Level < item.MinLevel;
    public static bool IsLimitLocked(StoreItemData item) => item.IsClaimed;

    /// What can be had again later stays in sight meanwhile.
    public static bool IsVisible(StoreItemData item) =>
        item.Enabled && !(item.IsClaimed && item.RefreshTime == 0) && !IsTimeLocked(item) && !IsLevelLocked(item) && !PromisesInVain(item);

    /// A plant that is new to the player, who knows all of them.
    static bool PromisesInVain(StoreItemData item) => item.Rewards is [var reward] && reward.IsSeedPackBox()
        && GlobalData.GameData?.SeedPackBoxes[reward.id] is { GuaranteedNew: true } box && !NurtureUtils.IsSureToBringNew(box);

    public static bool IsPurchaseable(StoreItemData? item) => item is { IsClaimed: false } && IsVisible(item);
    public static bool IsFreeAndUnclaimed(StoreItemData? item) => item is { IsFree: true } && IsPurchaseable(item);

    /// At the next time of day that its limit is reset.
    public static void UpdateRefreshTime(StoreItemData item)
    {
        var now = Time.ToUtcTime(Time.Now);
        var day = now.TimeOfDay > item.PurchaseLimitResetTime ? now.Date.AddDays(1) : now.Date;
        item.RefreshTime = Time.ToLong(day + item.PurchaseLimitResetTime);
    }

    // ---- whether the store's badge counts it: red for what is free or new, green for what was seen ----

    public static bool UseForRedBadge(StoreItemData item) => IsPurchaseable(item) && (item.IsFree || (item.IsLimitedTime && !HasBeenViewed(item)));
    public static bool UseForGreenBadge(StoreItemData item) => IsPurchaseable(item) && item is { IsFree: false, IsLimitedTime: true } && HasBeenViewed(item);
    public static bool UseForBadge(StoreItemData item) => UseForRedBadge(item) || UseForGreenBadge(item);

    public static bool HasBeenViewed(StoreItemData item) => item.StoreListing is null || IsStoreItemViewed(item.ViewID);
    public static bool IsStoreItemViewed(string key) => LocalStorage.GetFlag(StoreManager.ViewedStoreItems, key, false);

    // ---- what is missing ----

    /// Of the first cost that the player can't pay; nothing when there is enough of everything.
    public static LineItem GetMissingAmount(Transaction? transaction) => GetMissingAmount(transaction?.Costs);
    public static LineItem GetMissingAmount(ItemData? item) => GetMissingAmount(item?.Costs);
    public static LineItem GetMissingAmount(StoreItemData? item) => GetMissingAmount(item?.Costs);
    public static LineItem GetMissingAmount(LineItem cost) => Owned(cost) >= cost.c ? default : cost with { c = cost.c - Owned(cost) };
    static LineItem GetMissingAmount(List<LineItem>? costs) => costs?.Select(GetMissingAmount).FirstOrDefault(static missing => !missing.IsDefault) ?? default;
    static int Owned(LineItem item) => GlobalData.UserData?.Inventory?.GetCount(item) ?? 0;

    /// Whoever buys diamonds gains nothing by paying with them.
    public static bool IsForDiamonds(this Transaction? transaction) =>
        transaction is { Rewards.Count: > 0 } && transaction.Rewards.TrueForAll(LineItemUtils.IsDiamonds);

    /// What buying the season pass brings at once.
    public static long GetDiamondsInPass(SeasonPassData pass) =>
        pass.GetClaimablePaidTrackRewards().Where(LineItemUtils.IsDiamonds).Sum(static reward => reward.c);

    // ---- the whole store ----

    /// As it is now. Whoever comes back to it may have bought something meanwhile, or another day has begun.
    public static CompositeStoreData UpdateSales(CompositeStoreData store) => Engine.Get<StoreManager>()?.GetCompositeStore(store.Name) ?? store;

    /// Hides what wouldn't bring enough.
    public static void FilterShortItems(IEnumerable<StoreItemData> items, long missing)
    {
        foreach (var item in items.Where(item => CombinedRewards(item).c < missing)) item.Enabled = false;
    }

    // ---- buying a bundle ----

    /// Popups of the store wait meanwhile.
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
