namespace Kinloft.Client.Services;

/// Looks up commodities in all registered catalogues.
public static class BaseCommodityManifest
{
    public static CommodityDto? GetCommodity(string key) =>
        CommodityServiceRegistry.AllServices.Select(service => service.GetCommodity(key)).FirstOrDefault(found => found is not null);
}
