using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.PlayerXp.Actions;

public class ClientActionManagerTests : InventoryTest
{
    readonly List<string> told = [];

    public ClientActionManagerTests()
    {
        ClientActionManager.Initialize(typeof(ClientActionManager).Assembly);
        ClientActionManager.OnActionBeginExecuting = _ => told.Add($"begins with {Coins}");
        ClientActionManager.OnActionSucceeded = _ => told.Add($"succeeded with {Coins}");
        Inventory.UpdateEntireInventoryLocally(Owned("coins", 1));
    }

    long Coins => Inventory.GetBalance("coins");

    [Fact]
    public void A_transaction_shows_on_the_device()
    {
        var action = new TransactionClientAction
        {
            Adjustments = [new() { CommodityKey = "coins", Quantity = 5 }, new() { CommodityKey = "pots" }, new() { CommodityKey = "coins", Quantity = -2 }],
        };

        Assert.True(ClientActionManager.Execute(action));

        Assert.Equal(["begins with 1", "succeeded with 4"], told);
        Assert.Equal(["coins"], Inventory.GetOwnedCommodities().Keys);
    }

    [Fact]
    public void What_nobody_can_do_is_told_and_not_recorded()
    {
        Assert.True(ClientActionManager.HasExecutor(typeof(PlayerXpLevelUpAction)));
        Assert.False(ClientActionManager.Execute(new PlayerXpDebugGrantAction()));
        Assert.Empty(told);
        Assert.False(ClientActionManager.Execute(new PlayerXpDebugGrantAction(), new Failing()));
        Assert.Equal(["begins with 1"], told);
        Assert.Equal(2, TakeErrors().Count);
    }

    protected override void Stop()
    {
        ClientActionManager.OnActionBeginExecuting = ClientActionManager.OnActionSucceeded = null;
        base.Stop();
    }

    class Failing : IClientActionExecutor<PlayerXpDebugGrantAction>
    {
        public void Execute(PlayerXpDebugGrantAction clientAction) => throw new InvalidOperationException("no");
    }
}
