namespace Kinloft.Client.Services;

public static class CommodityServiceRegistry
{
    static readonly HashSet<ICommodityService> commodityServices = [];

    public static IReadOnlyCollection<ICommodityService> AllServices => commodityServices;

    public static void Register(ICommodityService instance) => commodityServices.Add(instance);

    public static void ShutDownAll()
    {
        foreach (var service in commodityServices) service.ShutDown();
        commodityServices.Clear();
    }
}
