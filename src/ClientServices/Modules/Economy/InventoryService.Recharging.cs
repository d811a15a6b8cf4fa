using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

// Recharging of commodities, which the device calculates while there is no connection to the server.
public partial class InventoryService
{
    public DateTime? GetNextRecharge(string commodityKey)
    {
        if (Commodities?.GetCommodity(commodityKey) is not { Cap: { } cap, RechargeAmount: { } amount, RechargeTime: { } period } commodity
            || Inventory?.Get(commodity.Key ?? commodityKey) is not { RechargeStartTime: { } start } item || item.Quantity >= cap) return null;
        long periods = Loop.UtcNow.GetInterval(start, period);
        return periods * amount + item.Quantity < cap ? start + (periods + 1) * period : null;
    }

    IEnumerator TrackRechargables_Routine()
    {
        while (true)
        {
            if (!NetworkService.HasNetworkConnectivity && Commodities is { } commodities && FeatureService.Instance.HasFeature(CommonFeatures.Offline))
                foreach (var item in Inventory?.AllItems.ToList() ?? []) Recharge(item, commodities);
            yield return Wait.Seconds(1);
        }
    }

    void Recharge(InventoryItem item, ICommodityService commodities)
    {
        if (item is not { CommodityKey: { } key, RechargeStartTime: { } start } || commodities.GetCommodity(key) is not { Cap: { } cap } commodity
            || item.Quantity >= cap || commodity is not { RechargeTime: { Ticks: > 0 } period, RechargeAmount: { } amount }) return;
        var now = Loop.UtcNow;
        bool wasClockAhead = start > now;
        if (wasClockAhead) item.RechargeStartTime = now;
        long periods = now.GetInterval(start, period);
        if (periods < 1) return;

        // Overflow: after a very long absence, periods * amount would be too large.
        long missing = cap - item.Quantity;
        long gain = amount > 0 && periods >= missing / amount + 1 ? missing : Math.Min(missing, periods * amount);
        if (AdjustInventoryLocally(key, gain, start + periods * period, checkHardCap: true) is not null) return;
        CommonServiceFactory.GetServiceIfExists<BuffsService>()?.HandleInventoryItemQuantityChangedByClient(key, gain);
        DomainEvents.Raise(new InventoryUpdatedEvent());
    }
}
