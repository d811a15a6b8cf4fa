namespace Kinloft.Client.Services;

/// The definitions of one catalogue, by commodity key.
public class CommodityManifest<T> where T : CommodityDto
{
    public CommodityManifest() { }
    public CommodityManifest(Dictionary<string, T>? allCommodities) => AllCommodities = allCommodities;
    public CommodityManifest(CommodityManifestResponse<T> response) => AllCommodities = response.AllCommodities is { } all ? new(all) : null;

    public Dictionary<string, T>? AllCommodities { get; set; }

    public int Count => AllCommodities?.Count ?? 0;

    public T? GetCommodity(string commodityKey) => AllCommodities?.GetValueOrDefault(commodityKey);

    public string? GetCategoryKey(string commodityKey) => GetCommodity(commodityKey)?.CategoryKey;

    public IEnumerable<T> GetCommoditiesByCategory(string categoryKey) =>
        (AllCommodities?.Values ?? Enumerable.Empty<T>()).Where(commodity => commodity.CategoryKey == categoryKey);
}
