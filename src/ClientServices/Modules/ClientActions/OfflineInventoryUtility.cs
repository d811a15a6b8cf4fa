namespace Kinloft.Client.Services;

public static class OfflineInventoryUtility
{
    /// Changes a balance on the device, and the buffs that depend on it. A negative quantity is deducted.
    public static void Credit(string commodityKey, long quantity)
    {
        if (CommonServiceFactory.GetService<IInventoryService>().AdjustInventoryLocally(commodityKey, quantity) is null)
            CommonServiceFactory.GetServiceIfExists<BuffsService>()?.HandleInventoryItemQuantityChangedByClient(commodityKey, quantity);
    }
}
