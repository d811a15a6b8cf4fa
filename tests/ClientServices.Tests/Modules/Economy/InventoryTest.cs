using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

/// Base class for tests with an inventory and a catalogue of commodities. Water recharges by one an hour, up to 50.
public abstract class InventoryTest : ServicesTest
{
    protected InventoryService Inventory { get; private set; } = null!;

    protected override void Start()
    {
        base.Start();
        var commodities = Response.Success(new CommodityManifestResponse<CommodityDto>
        {
            AllCommodities = new()
            {
                ["coins"] = new() { Key = "coins" },
                ["pots"] = new() { Key = "pots", Cap = 50 },
                ["water"] = new() { Key = "water", Cap = 50, RechargeAmount = 1, RechargeTime = TimeSpan.FromHours(1) },
            },
        });
        var values = Brindlewisp.Build(KinloftServices.CoroutineRunner!);
        CommonServiceFactory.Register(values.Register("commodities", new(), (_, _) => Task.FromResult(commodities)).Create());
        CommonServiceFactory.Register<ICommodityService>(new CommodityService<CommodityDto>());
        Inventory = new(KinloftServices.CoroutineRunner!);
        CommonServiceFactory.Register<IInventoryService>(Inventory);
        var catalogue = CommonServiceFactory.GetService<Brindlewisp>().Get<CommodityManifestResponse<CommodityDto>>();
        Complete(UntilLoaded());

        async Task UntilLoaded() => await Wait.Until(() => catalogue is { Value: not null, IsLoading: false });
    }

    protected override void Stop()
    {
        CommodityServiceRegistry.ShutDownAll();
        base.Stop();
    }

    protected static InventoryResponse Owned(string key, long count, long version = 0, DateTime? recharge = null) => new()
    {
        OwnedItems = { [key] = new() { Count = count, RechargeDate = recharge } },
        Version = version,
    };
}
