using Kinloft.Client.Services;
using Kinloft.Common;

public class InventoryServiceTests : InventoryTest
{
    static readonly int tooLittle = Errors.Economy.InsufficientFunds.ErrorCode, tooMuch = Errors.Economy.CannotCreditQuantity.ErrorCode;

    public static TheoryData<string, long, long, long, int?> Changes => new()
    {
        { "coins", 45, 10, 55, null },
        { "coins", 3, -3, 0, null },
        { "coins", 3, -5, 3, tooLittle },
        { "coins", 3, long.MinValue, 3, tooLittle },
        { "coins", long.MaxValue - 1, 5, long.MaxValue - 1, tooMuch },
        { "a thing of a later version", 1, 1, 2, null },
        { "pots", 45, 10, 50, null },
        { "pots", 45, long.MaxValue, 45, tooMuch },
        // Purchases may exceed the cap. Above it, the count can only fall.
        { "pots", 120, -1, 119, null },
        { "pots", 120, 1, 120, null },
    };

    [Theory, MemberData(nameof(Changes))]
    public void A_change_is_whole_or_refused(string key, long before, long change, long after, int? error)
    {
        Inventory.UpdateEntireInventoryLocally(Owned(key, before));

        Assert.Equal(error, Inventory.AdjustInventoryLocally(key, change)?.ErrorCode);

        Assert.Equal(after, Inventory.GetBalance(key));
    }

    [Fact]
    public void What_was_never_owned_cant_be_spent()
    {
        Inventory.UpdateEntireInventoryLocally(Owned("coins", 5));

        Assert.Equal(tooLittle, Inventory.AdjustInventoryLocally("pots", -1)?.ErrorCode);
        Assert.Equal(0, Inventory.GetBalance("pots"));
        Assert.True(Inventory.CanAfford("pots", 0));
    }

    [Fact]
    public void Listeners_hear_of_a_change_once_it_is_made()
    {
        Inventory.UpdateEntireInventoryLocally(Owned("pots", 45));
        var heard = Hear();

        Inventory.AdjustInventoryLocally("pots", 10);
        Inventory.HandleInventoryTransactionResponse(new()
        {
            Inventory = new() { OwnedItems = { ["pots"] = new() { Count = 50 }, ["coins"] = new() { Count = 7 } } },
            Adjustments = new() { Adjustments = [new() { CommodityKey = "coins", Quantity = 7 }] },
        });

        Assert.Equal(["updated, 50 pots", "pots 45 to 50", "asked for 10 pots", "coins 0 to 7 with all", "updated, 50 pots", "transaction of 7 coins"], heard);
    }

    List<string> Hear()
    {
        var heard = new List<string>();
        DomainEvents.RegisterDomainEventHandler<InventoryUpdatedEvent>(_ => heard.Add($"updated, {Inventory.GetBalance("pots")} pots"));
        DomainEvents.RegisterDomainEventHandler<InventoryItemUpdatedEvent>(change => heard.Add(
            $"{change.InventoryItem.CommodityKey} {change.PreviousQuantity} to {change.InventoryItem.Quantity}"
            + (change.EntireInventoryUpdated ? " with all" : "")));
        DomainEvents.RegisterDomainEventHandler<LocalInventoryItemUpdatedEvent>(change => heard.Add($"asked for {change.Quantity} {change.CommodityKey}"));
        DomainEvents.RegisterDomainEventHandler<InventoryTransactionEvent>(transaction => heard.Add(
            $"transaction of {transaction.Adjustments![0].Quantity} {transaction.Adjustments[0].CommodityKey}"));
        return heard;
    }

    [Fact]
    public void Before_the_first_inventory_nothing_is_invented()
    {
        var heard = Hear();

        Assert.Null(Inventory.AdjustInventoryLocally("coins", 5));
        Assert.Equal(tooLittle, Inventory.AdjustInventoryLocally("coins", -5)?.ErrorCode);
        Inventory.HandleInventoryTransactionResponse(new() { Adjustments = new() { Adjustments = [new() { CommodityKey = "coins", Quantity = 2 }] } });

        Assert.False(Inventory.IsAvailable);
        Assert.Empty(Inventory.GetOwnedCommodities());
        Assert.Equal(["transaction of 2 coins"], heard);
    }

    [Fact]
    public void The_last_inventory_is_there_after_a_restart()
    {
        Inventory.UpdateEntireInventoryLocally(Owned("coins", 5_000_000_000));
        Inventory.AdjustInventoryLocally("coins", 1);
        Inventory.AddLocalCommodityDeduction("chess", "coins", 2);
        Restart();

        Assert.Equal(5_000_000_001, Inventory.GetBalance("coins"));
        Inventory.HandleInventoryTransactionResponse(new() { Inventory = Owned("coins", 10) });
        Assert.Equal(8, Inventory.GetBalance("coins"));
        Inventory.RemoveLocalCommodityDeduction("chess");
        Inventory.HandleInventoryTransactionResponse(new() { Inventory = Owned("coins", 10) });
        Assert.Equal(10, Inventory.GetBalance("coins"));
    }

    [Fact]
    public void A_damaged_file_is_as_good_as_none()
    {
        Inventory.UpdateEntireInventoryLocally(Owned("coins", 5));
        UntilWritten();
        File.WriteAllBytes(DiskBasedCache.FilePath(CacheKeys.InventoryKey), [1, 2, 3, 4, 5]);
        Restart();

        Assert.False(Inventory.IsAvailable);
        Assert.NotEmpty(TakeErrors());
    }

    /// Out-of-order responses: versions of the inventory held and of the one arriving, and by how many seconds the latter was requested later.
    [Theory]
    [InlineData(0, 0, 1, true)]
    [InlineData(0, 0, -1, false)]
    [InlineData(7, 8, -1, true)]
    [InlineData(7, 7, -1, false)]
    [InlineData(7, 6, 1, false)]
    [InlineData(7, 0, 1, true)]
    public void Answers_may_overtake_each_other(long here, long arriving, int secondsAfter, bool isTaken)
    {
        Inventory.UpdateEntireInventoryLocally(Owned("coins", 1, here));

        Inventory.HandleInventoryTransactionResponse(new() { Inventory = Owned("coins", 2, arriving) }, Inventory.LastRequestTime.AddSeconds(secondsAfter));

        Assert.Equal(isTaken ? 2 : 1, Inventory.GetBalance("coins"));
    }
}
