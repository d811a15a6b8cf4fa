using Kinloft.Common;

namespace Hollyrest;

/// A storefront, which is one section of the store, with the items that are on sale in it.
public sealed class StoreFrontData(string contextName)
{
    public bool Enabled { get; private set; }
    public string Id { get; private set; } = "";
    public string ContextName { get; } = contextName;
    public StoreFrontDto? StoreFrontDto { get; private set; }
    public List<StoreItemData> Items { get; private set; } = [];

    /// Items by id, including the fallback listings of those that can be sold out.
    public Dictionary<string, StoreItemData> StoreItemDataDict { get; private set; } = [];
    public long EndTime { get; private set; }

    public StoreItemData? GetItemData(string id) => StoreItemDataDict.GetValueOrDefault(id);

    /// Null when there is no such storefront.
    public StoreFrontData? Set(StoreFrontMappingDto mapping, IReadOnlyDictionary<string, int> purchaseCounts)
    {
        if (mapping.StoreFront is not { } front) return null;
        (StoreFrontDto, Id) = (front, front.Name ?? "");
        var listings = (front.Listings ?? []).Select(entry => GetListing(entry, purchaseCounts)).OfType<StoreListingSkuDto>();
        Items = [.. listings.Select(listing => new StoreItemData().Set(listing, this)).Where(IsOffered)];
        StoreItemDataDict = [];
        foreach (var item in Items) StoreItemDataDict.TryAdd(item.Id, item);
        foreach (var listing in Items.Select(static item => item.FallbackListing).OfType<StoreListingSkuDto>())
            StoreItemDataDict.TryAdd(listing.Name ?? "", new StoreItemData().Set(listing, this));
        EndTime = mapping.EndDate is { } end ? Time.ToLong(DateTime.SpecifyKind(end, DateTimeKind.Utc)) : 0;
        Enabled = true;
        return this;
    }

    static bool IsOffered(StoreItemData item) => item.UseStoreFrontEndTime || item.End == 0 || Time.Now < item.End;

    /// Returns the fallback listing once the player has reached the purchase limit.
    public static StoreListingSkuDto? GetListing(StoreFrontStoreListingDto entry, IReadOnlyDictionary<string, int>? purchaseCounts) =>
        entry.StoreListing is { FallbackListing: { } fallback, PurchaseLimitPerCustomer: { } limit }
            && purchaseCounts?.GetValueOrDefault(entry.Name ?? "", -1) >= limit
            ? fallback
            : entry.StoreListing;

    /// With login rewards enabled, the daily gift in the store takes its state from them.
    public void UpdateDailyRewardData()
    {
        if (!GameConstants.Configs.LoginRewards.UseGiftingTree || GetItemData("Daily_Reward") is not { } gift
            || Engine.Get<LoginRewardManager>()?.DailyRewardData is not { } daily) return;
        (gift.PurchaseCount, gift.RefreshTime) = (daily.IsClaimable ? 0 : 1, daily.NextRewardTime);
    }

    public void SetPurchaseCounts(IReadOnlyDictionary<string, int> purchaseCounts)
    {
        foreach (var (id, item) in StoreItemDataDict) item.PurchaseCount = purchaseCounts.GetValueOrDefault(id, item.PurchaseCount);
    }
}
