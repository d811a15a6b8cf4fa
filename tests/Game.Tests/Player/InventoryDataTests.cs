using Hollyrest;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using LocalStorage = Hollyrest.LocalStorage;

public class InventoryDataTests : ContentTest
{
    static readonly LineItem roses = new(Table.Item, 7, 5), coins = new(Table.Currency, Currency.Coins, 900);

    readonly InventoryData inventory;
    int heard;

    public InventoryDataTests()
    {
        inventory = GlobalData.UserData!.Inventory!;
        EventManager.AddListener(GameEvent.OnInventoryChanged, (object? _) => heard++);
    }

    static InventoryResponse Owned(long version, params LineItem[] items) =>
        new() { Version = version, OwnedItems = items.ToDictionary(static item => item.Key, static item => new UserInventoryLineItemDto { Count = item.c }) };

    [Fact]
    public void What_the_server_names_changes_and_everything_else_stays()
    {
        inventory.SetInventory(Owned(1, roses, coins), raiseEvent: true);
        inventory.SetInventory(Owned(2, coins with { c = 400 }), raiseEvent: true);
        inventory.SetInventory(Owned(3), raiseEvent: true);
        Assert.Equal((5, 400, 2), (inventory.GetCount(roses), inventory.GetCount(coins), heard));
        Assert.True(inventory.Has([roses, coins with { c = 400 }]) && !inventory.Has(coins) && inventory.Has([]));
    }

    [Fact]
    public void An_answer_that_was_overtaken_changes_nothing()
    {
        inventory.SetInventory(Owned(8, coins), raiseEvent: true);
        inventory.SetInventory(Owned(7, coins with { c = 1 }), raiseEvent: true);
        Assert.Equal((900, 1), (inventory.GetCount(coins), heard));
    }

    [Fact]
    public void The_catalogue_knows_what_is_owned()
    {
        inventory.SetInventory(Owned(1, roses), raiseEvent: false);
        inventory.Modify([roses with { c = 1 }], raiseEvent: false);
        inventory.UpdateItemDatabaseActiveCoop((1, [roses, roses with { id = 8 }, coins]), (2, [roses with { id = 8 }, roses with { id = 9 }]));
        Assert.Equal([(7, 6, 1), (8, 0, 1), (9, 0, 2)], Rows());

        inventory.UpdateItemDatabaseActiveCoop((3, [roses with { id = 9 }]));
        Assert.Equal([(7, 6, 0), (8, 0, 0), (9, 0, 3)], Rows());

        IEnumerable<(int, int, int)> Rows() =>
            inventory.ItemsDatabase.Table!.Query($"SELECT * FROM items ORDER BY id").Select(static row => (row.Id, row.Count, row.ActiveCoop));
    }

    [Fact]
    public void What_was_bought_is_new_until_it_is_looked_at_also_after_a_restart()
    {
        LocalStorage.SetUser(7);
        var bought = new InventoryTransactionResponse
        {
            Inventory = Owned(1, roses, coins),
            Adjustments = new() { Adjustments = [StoreUtilities.ToDto(roses), StoreUtilities.ToDto(coins with { c = -900 })] },
        };
        inventory.ApplyTransaction(bought, raiseEvent: true, saveFlags: true);

        var restarted = new InventoryData();
        LocalStorage.Load(restarted);
        Assert.Equal([7], restarted.NewItemIDs);
        Assert.True(restarted.ViewItem(7));
        Assert.False(restarted.ViewItem(7));
    }

    [Theory]
    [InlineData(100, 100)]
    [InlineData(101, 50)]
    public void Who_never_looks_gets_no_endless_list(int stored, int kept)
    {
        inventory.FromJSON(LocalStorage.ParseJsonDictionary($$"""{"newItemIDs":[{{string.Join(',', Enumerable.Range(1, stored))}}]}"""));
        Assert.Equal(kept, inventory.NewItemIDs.Count);
    }
}
