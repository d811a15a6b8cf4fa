using Tollmere.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Counts the store's badge: red for free or new items, green for limited offers that the player has seen.
public partial class StoreManager
{
    internal const string ViewedStoreItems = SaveKeys.Paths.ViewedStoreItems;

    HashSet<string> redBadgeIDs = [], greenBadgeIDs = [];

    /// Number of free or new items; 0 for a badge without a number, -1 for no badge.
    public int BadgeCount
    {
        get
        {
            var ads = Engine.Get<AdsManager>();
            int red = redBadgeIDs.Count + Math.Min(1, Engine.Get<InviteManager>()?.ClaimableCount ?? 0) + (ads?.BadgeCount ?? 0);
            return red > 0 ? red : greenBadgeIDs.Count > 0 || ads?.ShouldShowBadge() == true ? 0 : -1;
        }
    }

    void ListenForBadges()
    {
        this.Listen(UIEvent.OnStoreItemViewed, item => { if (item is StoreItemData viewed) OnItemViewedHandler(viewed); });
        this.Listen(UIEvent.OnStoreAdButtonSeen, item => { if (item is StoreItemData seen) StoreAdButtonSeenHandler(seen); });
        this.Listen(GameEvent.OnAdsVideoAdsConfigurationLoaded, video => AdsVideoAdsConfigurationLoadedHandler(video as VideoData));
        this.Listen(GameEvent.OnAdsRewardedReward, NotifyBadgeChanged);
        this.Listen(GameEvent.InviteRewardsUpdated, NotifyBadgeChanged);
        this.Listen(GameEvent.OnPlayerLevelUp, UpdateBadges);
        this.Listen(EngineEvent.OnGameLoaded, UpdateBadges);
        this.Listen(GameEvent.OnGameConfigChanged, ClearOldKeys);
    }

    public void UpdateBadges()
    {
        var store = GetCompositeStore();
        // A change that is already due keeps its time, so that OnUpdate still fetches the listings for it.
        if (nextChange > Time.Now) nextChange = GetNextChange(store);
        SetBadgeValues(store);
    }

    static long GetNextChange(CompositeStoreData store) => store.Items
        .SelectMany(static item => (long[])[item.EndTime, item.RefreshTime])
        .Where(static time => time > Time.Now)
        .DefaultIfEmpty(long.MaxValue).Min();

    public void SetBadgeValues(CompositeStoreData? store)
    {
        if (store is null) return;
        // The storefront for seed pack boxes is hidden until the tutorial is over.
        var items = store.StoreFrontDataList.Where(static front => front.ContextName != "SeedPackBoxContext" || NUFManager.IsOver)
            .SelectMany(static front => front.Items).ToList();
        redBadgeIDs = [.. items.Where(StoreUtils.UseForRedBadge).Select(static item => item.Id)];
        greenBadgeIDs = [.. items.Where(StoreUtils.UseForGreenBadge).Select(static item => item.Id)];
        UpdateDailyRewardBadgeStatus();
        NotifyBadgeChanged();
        EventManager.Invoke(GameEvent.OnStoreBadgeCountSet);
    }

    static void NotifyBadgeChanged() => EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);

    /// Sets the badge of something that another manager knows about, such as login rewards and endless offers.
    public void UpdateBadgeStatusFromId(bool claimable, string id)
    {
        if (claimable) redBadgeIDs.Add(id);
        else redBadgeIDs.Remove(id);
        NotifyBadgeChanged();
    }

    public void UpdateDailyRewardBadgeStatus()
    {
        if (!Configs.LoginRewards.UseGiftingTree) return;
        var rewards = Engine.Get<LoginRewardManager>();
        UpdateBadgeStatusFromId(rewards?.DailyRewardData is { IsClaimable: true }, "Daily_Reward");
        UpdateBadgeStatusFromId(rewards?.MonthlyRewardData is { IsClaimable: true }, "Monthly_Reward");
    }

    public void OnStoreItemPurchased(StoreItemData item)
    {
        item.PurchaseCount++;
        EventManager.Invoke(AnalyticsEvent.OnStoreItemPurchased, item);
        if (!redBadgeIDs.Contains(item.Id) && !greenBadgeIDs.Contains(item.Id)) return;
        if (!StoreUtils.UseForRedBadge(item)) redBadgeIDs.Remove(item.Id);
        if (!StoreUtils.UseForGreenBadge(item)) greenBadgeIDs.Remove(item.Id);
        NotifyBadgeChanged();
    }

    // ---- items that the player has seen ----

    /// An item that was seen turns from red to green. Free items stay red until they are claimed.
    void OnItemViewedHandler(StoreItemData item)
    {
        if (item.StoreListing is null || !StoreUtils.UseForBadge(item) || StoreUtils.IsStoreItemViewed(item.ViewID)) return;
        SaveStoreItemViewed(item.ViewID, true);
        if (item.IsFree || !redBadgeIDs.Remove(item.Id)) return;
        greenBadgeIDs.Add(item.Id);
        NotifyBadgeChanged();
    }

    static void StoreAdButtonSeenHandler(StoreItemData item)
    {
        if (StoreUtils.IsStoreItemViewed(item.ViewID)) return;
        SaveStoreItemViewed(item.ViewID, true, saveDate: true);
        NotifyBadgeChanged();
    }

    /// The first video of each day counts as unseen again.
    static void AdsVideoAdsConfigurationLoadedHandler(VideoData? video)
    {
        if (video?.IsFirstWatch == true && Time.ToDateTime(GetStoreItemViewedDate(StoreUtils.Video)).Date != Time.ToDateTime(Time.Now).Date)
            SaveStoreItemViewed(StoreUtils.Video, false);
        NotifyBadgeChanged();
    }

    public static void SaveStoreItemViewed(string key, bool value, bool saveDate = false)
    {
        LocalStorage.SaveFlag(ViewedStoreItems, key, value);
        if (saveDate) LocalStorage.SaveFlag(ViewedStoreItems, GetDateKey(key), Time.Now);
    }

    public static long GetStoreItemViewedDate(string key) => LocalStorage.GetFlag(ViewedStoreItems, GetDateKey(key), Time.Now);

    static string GetDateKey(string key) => key + "_date";

    /// Deletes the flags of offer wall sales that are over.
    static void ClearOldKeys()
    {
        string[] current = [.. StoreUtils.OfferWallSaleKeys];
        LocalStorage.DeleteFlags(ViewedStoreItems,
            [.. LocalStorage.GetFlags(ViewedStoreItems).Keys.Where(key => key.Contains(StoreUtils.OfferWallSale) && !current.Contains(key))]);
    }
}
