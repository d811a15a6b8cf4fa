namespace Kinloft.Client.Services;

public static class OfflineInventoryUtility
{
    /// Less than nothing takes away.
    public static void Credit(string commodityKey, long quantity)
    {
        if (CommonServiceFactory.GetService<IInventoryService>().AdjustInventoryLocally(commodityKey, quantity) is null)
            CommonServiceFactory.GetServiceIfExists<BuffsService>()?.HandleInventoryItemQuantityChangedByClient(commodityKey, quantity);
    }
}
