namespace Kinloft.Client.Services;

public static class CommodityExtensions
{
    public static bool AppliesToThisDevice(this CommodityDto commodity, DeviceInfo? device = null) => commodity.Targets.AppliesToThisDevice(device);
}
