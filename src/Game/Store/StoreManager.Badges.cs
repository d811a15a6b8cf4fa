using Tollmere.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Counts what the player would miss without a badge on the store.
public partial class StoreManager
{
    internal const string ViewedStoreItems = SaveKeys.Paths.ViewedStoreItems;

    HashSet<string> redBadgeIDs = [], greenBadgeIDs = [];

    /// So many are free or new; 0 when all of them were seen, -1 for no badge.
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
        this.Listen(GameEvent.OnAdsRewardedReward, TellBadge);
        this.Listen(GameEvent.InviteRewardsUpdated, TellBadge);
        this.Listen(GameEvent.OnPlayerLevelUp, UpdateBadges);
        this.Listen(EngineEvent.OnGameLoaded, UpdateBadges);
        this.Listen(GameEvent.OnGameConfigChanged, ClearOldKeys);
    }

    public void UpdateBadges()
    {
        var store = GetCompositeStore();
        // What is due stays due.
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
        // The shelf of seeds opens after the tutorial.
        var items = store.StoreFrontDataList.Where(static front => front.ContextName != "SeedPackBoxContext" || NUFManager.IsOver)
            .SelectMany(static front => front.Items).ToList();
        redBadgeIDs = [.. items.Where(StoreUtils.UseForRedBadge).Select(static item => item.Id)];
        greenBadgeIDs = [.. items.Where(StoreUtils.UseForGreenBadge).Select(static item => item.Id)];
        UpdateDailyRewardBadgeStatus();
        TellBadge();
        EventManager.Invoke(GameEvent.OnStoreBadgeCountSet);
    }

    static void TellBadge() => EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);

    /// For what others know to be there: gifts, rewards, offers.
    public void UpdateBadgeStatusFromId(bool claimable, string id)
    {
        if (claimable) redBadgeIDs.Add(id);
        else redBadgeIDs.Remove(id);
        TellBadge();
    }

    /// Whoever gets something for coming back finds it here, too.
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
        TellBadge();
    }

    // ---- what the player has seen ----

    /// What is free stays red until it is taken.
    void OnItemViewedHandler(StoreItemData item)
    {
        if (item.StoreListing is null || !StoreUtils.UseForBadge(item) || StoreUtils.IsStoreItemViewed(item.ViewID)) return;
        SaveStoreItemViewed(item.ViewID, true);
        if (item.IsFree || !redBadgeIDs.Remove(item.Id)) return;
        greenBadgeIDs.Add(item.Id);
        TellBadge();
    }

    static void StoreAdButtonSeenHandler(StoreItemData item)
    {
        if (StoreUtils.IsStoreItemViewed(item.ViewID)) return;
        SaveStoreItemViewed(item.ViewID, true, saveDate: true);
        TellBadge();
    }

    /// The first one of each day is new again.
    static void AdsVideoAdsConfigurationLoadedHandler(VideoData? video)
    {
        if (video?.IsFirstWatch == true && Time.ToDateTime(GetStoreItemViewedDate(StoreUtils.Video)).Date != Time.ToDateTime(Time.Now).Date)
            SaveStoreItemViewed(StoreUtils.Video, false);
        TellBadge();
    }

    public static void SaveStoreItemViewed(string key, bool value, bool saveDate = false)
    {
        LocalStorage.SaveFlag(ViewedStoreItems, key, value);
        if (saveDate) LocalStorage.SaveFlag(ViewedStoreItems, DateOf(key), Time.Now);
    }

    public static long GetStoreItemViewedDate(string key) => LocalStorage.GetFlag(ViewedStoreItems, DateOf(key), Time.Now);

    static string DateOf(string key) => key + "_date";

    /// Forgets sales that are over.
    static void ClearOldKeys()
    {
        string[] current = [.. StoreUtils.OfferWallSaleKeys];
        LocalStorage.DeleteFlags(ViewedStoreItems,
            [.. LocalStorage.GetFlags(ViewedStoreItems).Keys.Where(key => key.Contains(StoreUtils.OfferWallSale) && !current.Contains(key))]);
    }
}
