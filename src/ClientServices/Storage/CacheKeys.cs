namespace Kinloft.Client.Services;

public static class CacheKeys
{
    public static readonly CacheKey UserKey = new("User", 1);
    public static readonly CacheKey InventoryKey = new("Inventory", 1);
    public static readonly CacheKey AchievementKey = new("Achievement", 1);
    public static readonly CacheKey Store = new("Store", 1);
    public static readonly CacheKey Messages = new("Messages", 1);
    public static readonly CacheKey FacebookAccessToken = new("FacebookAccessToken", 1);
    public static readonly CacheKey CommodityManifestKey = new("CommodityManifest", 2);
    public static readonly CacheKey CommodityManifestVersionKey = new("CommodityManifestVersion", 2);
    public static readonly CacheKey FeatureManifestResponseKey = new("FeatureManifestResponse", 1);
    public static readonly CacheKey LocalGameCommodityDeductionsKey = new("LocalGameCommodityDeductions", 1);
    public static readonly CacheKey BuffsManifestKey = new("BuffsManifest", 1);
    public static readonly CacheKey ActiveBuffsKey = new("ActiveBuffs", 1);
}
