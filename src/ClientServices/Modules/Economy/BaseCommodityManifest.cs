namespace Kinloft.Client.Services;

/// Every catalogue that there is, as one.
public static class BaseCommodityManifest
{
    public static CommodityDto? GetCommodity(string key) =>
        CommodityServiceRegistry.AllServices.Select(service => service.GetCommodity(key)).FirstOrDefault(found => found is not null);
}
