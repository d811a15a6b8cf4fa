using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

public class RechargingTests : InventoryTest
{
    static DateTime Ago(double hours) => Loop.UtcNow.AddHours(-hours);

    [Fact]
    public void Spending_from_a_full_stock_starts_the_clock()
    {
        Inventory.UpdateEntireInventoryLocally(Owned("water", 50));
        Assert.Null(Inventory.GetNextRecharge("water"));

        Inventory.AdjustInventoryLocally("water", -1);
        var next = Inventory.GetNextRecharge("water");
        Inventory.AdjustInventoryLocally("water", -1);

        Assert.InRange(next!.Value, Ago(-0.9), Ago(-1));
        Assert.Equal(next, Inventory.GetNextRecharge("water"));
    }

    [Theory]
    [InlineData(3, 2.5, 0.5)]
    [InlineData(48, 2.5, null)]
    [InlineData(3, -0.25, 0.25)]
    public void The_next_one_comes_at_the_end_of_a_period(int quantity, double hoursSinceStart, double? hoursToGo)
    {
        var start = Ago(hoursSinceStart);
        Inventory.UpdateEntireInventoryLocally(Owned("water", quantity, recharge: start));

        Assert.Equal(start.AddHours(hoursSinceStart + hoursToGo ?? 0), Inventory.GetNextRecharge("water") ?? start);
    }

    [Theory]
    [InlineData(3, 2.5, 5)]
    [InlineData(3, 0.9, 3)]
    [InlineData(49, 2.5, 50)]
    [InlineData(3, 24 * 365 * 100, 50)]
    public void Away_from_the_server_the_device_sees_to_it(int quantity, double hoursSinceStart, int after)
    {
        AllowOffline();
        Inventory.UpdateEntireInventoryLocally(Owned("water", quantity, recharge: Ago(hoursSinceStart)));
        Frames(3, 1);
        Assert.Equal(quantity, Inventory.GetBalance("water"));

        Machine.NetworkOverride = Reachability.None;
        Frames(3, 1);

        Assert.Equal(after, Inventory.GetBalance("water"));
    }

    [Fact]
    public void A_clock_that_was_ahead_once_keeps_nothing_back()
    {
        AllowOffline();
        Machine.NetworkOverride = Reachability.None;
        Inventory.UpdateEntireInventoryLocally(Owned("water", 3, recharge: Ago(-24 * 365)));
        Frames(3, 1);
        Assert.Equal(3, Inventory.GetBalance("water"));
        Frames(2, 3600);
        Assert.Equal(5, Inventory.GetBalance("water"));
    }

    static void AllowOffline()
    {
        FeatureService.Instance.SetFeatureVersions(new Dictionary<string, ClientVersion> { [CommonFeatures.Offline] = new() });
        FeatureService.Instance.SetFeature(CommonFeatures.Offline);
    }

    protected override void Stop()
    {
        Machine.NetworkOverride = null;
        base.Stop();
    }
}
