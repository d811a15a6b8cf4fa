using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Inventory;

public class InventoryTests : ServerTest
{
    const string Coins = "1_2", Water = "1_7";

    static CommodityCreditRequest Adjustment(string commodity, long quantity, string? transaction = null) =>
        new() { CommodityKey = commodity, Quantity = quantity, TransactionId = transaction, UserId = 1 };

    static Response<InventoryTransactionResponse> Adjust(Device player, string commodity, long quantity, string? transaction = null) =>
        player.Post<InventoryTransactionResponse>("inventory/adjust", Adjustment(commodity, quantity, transaction));

    [Fact]
    public void Everything_owned_is_a_known_commodity_and_there_after_a_restart()
    {
        var guest = NewGuest();
        Adjust(guest, Coins, -300);
        Restart();

        var owned = guest.Get<InventoryResponse>("inventory/me/inventory").Data!.OwnedItems;
        var manifest = guest.Get<CommodityManifestResponse<CommodityDto>>("commodities/manifest", "&version=");

        Assert.Equal(34_700, owned[Coins].Count);
        Assert.Subset(manifest.Data!.AllCommodities!.Keys.ToHashSet(), owned.Keys.ToHashSet());
        Assert.Null(guest.Get<CommodityManifestResponse<CommodityDto>>("commodities/manifest", $"&version={manifest.Version}").Data);
    }

    [Theory]
    [InlineData(Coins, -35_001, 15011)]
    [InlineData(Coins, long.MinValue, 15011)]
    [InlineData(Coins, 0, 15020)]
    [InlineData("1_999", 5, -3)]
    [InlineData("1_2' OR '1'='1", -1, -3)]
    public void What_cant_be_booked_changes_nothing(string commodity, long quantity, int error)
    {
        var guest = NewGuest();

        Assert.Equal(error, Adjust(guest, commodity, quantity).Error!.ErrorCode);
        Assert.Equal(35_000, guest.Balance(Coins));
    }

    [Fact]
    public void Developers_are_given_several_things_at_once_or_none()
    {
        var guest = NewGuest();
        Assert.Equal((3, 34_900), (Ask(("2_1001", 3), (Coins, -100)).Data!.Inventory!.OwnedItems["2_1001"].Count, guest.Balance(Coins)));
        Assert.Equal(Errors.Economy.InsufficientFunds.ErrorCode, Ask(("2_1001", 1), (Coins, -100_000)).Error!.ErrorCode);
        Assert.Equal(Errors.General.EntityNotFound.ErrorCode, Ask(("2_1; DROP TABLE Balances", 1)).Error!.ErrorCode);
        Assert.Equal(3, guest.Balance("2_1001"));

        Response<VerrowInventoryResponse> Ask(params (string Key, long Quantity)[] changes) => guest.Post<VerrowInventoryResponse>("verrow-inventory/adjust",
            new VerrowInventoryAdjustRequest
            {
                Adjustments = [.. changes.Select(static one => new LineItemAdjustmentDto { CommodityKey = one.Key, Quantity = one.Quantity })],
            });
    }

    [Fact]
    public void A_balance_stops_where_the_game_can_count_no_further()
    {
        var guest = NewGuest();

        var answer = Adjust(guest, Coins, long.MaxValue).Data!;
        Adjust(guest, Coins, 1);

        Assert.Equal((long.MaxValue, int.MaxValue - 35_000L),
            (answer.Adjustments!.PartialAdjustments![0].OriginalQuantity, answer.Adjustments.PartialAdjustments[0].ActualQuantity));
        Assert.Equal(int.MaxValue, guest.Balance(Coins));
    }

    [Fact]
    public void Players_cant_give_themselves_anything()
    {
        var guest = NewGuest();
        Product.IsDebugBuild = false;
        try
        {
            Assert.Equal(Errors.Economy.TransactionRejectedByPolicy.ErrorCode, Adjust(guest, Coins, 1).Error!.ErrorCode);
            Assert.True(Adjust(guest, Coins, -1).IsSuccess);
        }
        finally { Product.IsDebugBuild = true; }
        Assert.Equal(34_999, guest.Balance(Coins));
    }

    [Fact]
    public void A_transaction_is_carried_out_once_for_each_player()
    {
        Device guest = NewGuest(), other = NewGuest();

        var first = Adjust(guest, Coins, -100, "t1").Data!;
        var again = Adjust(guest, Coins, -100, "t1").Data!;
        Adjust(other, Coins, -1, "t1");

        Assert.Equal((first.Inventory!.Version, -100L), (again.Inventory!.Version, again.Adjustments!.Adjustments![0].Quantity));
        Assert.Equal((34_900, 34_999), (guest.Balance(Coins), other.Balance(Coins)));
    }

    [Fact]
    public void Water_comes_back_with_time_until_the_can_is_full()
    {
        var guest = NewGuest();
        var start = Server.Clock.Now = new(2030, 4, 1, 10, 0, 0, DateTimeKind.Utc);

        UserInventoryLineItemDto After(double minutes)
        {
            Server.Clock.Now = start.AddMinutes(minutes);
            return guest.Get<InventoryResponse>("inventory/me/inventory").Data!.OwnedItems[Water];
        }

        Assert.Null(After(0).RechargeDate);
        Adjust(guest, Water, -3);
        Assert.Equal(9, After(29).Count);
        Adjust(guest, Water, -1);
        var third = After(61);
        Assert.Equal(10, third.Count);
        Assert.InRange(third.RechargeDate!.Value, start.AddMinutes(60), start.AddMinutes(60.9));
        Assert.Equal((12, null), (After(10_000).Count, After(10_000).RechargeDate));
    }

    [Fact]
    public void A_clock_that_was_ahead_once_keeps_no_water_back()
    {
        var guest = NewGuest();
        var now = Server.Clock.Now;
        Server.Clock.Now = now.AddYears(1);
        Adjust(guest, Water, -3);

        Server.Clock.Now = now;
        Assert.Equal(9, guest.Balance(Water));
        Server.Clock.Now = now.AddMinutes(31);
        Assert.Equal(10, guest.Balance(Water));
    }

    [Fact]
    public void The_game_reads_what_it_could_own()
    {
        var all = NewGuest().Get<GetAllPossibleInventoryResponse>("inventory/all-possible-inventory").Data!.Inventory!;

        Assert.Equal((35_000, 0), (all.GetQuantity(Coins), all.Get("2_1001")!.Quantity));
    }

    [Fact]
    public void The_ledger_explains_every_balance()
    {
        var guest = NewGuest();

        // Dedicated threads: blocking calls on the thread pool would leave no threads for the server.
        var callers = Enumerable.Range(0, 40).Select(i => new Thread(() => Adjust(guest, i % 2 == 0 ? Coins : Water, i % 3 == 0 ? 7 : -90 + i))).ToList();
        callers.ForEach(static caller => caller.Start());
        callers.ForEach(static caller => caller.Join());

        var wrong = Server.Data.All(
            $"""
            SELECT Commodity FROM Balances WHERE Quantity <> (SELECT SUM(Change) FROM Ledger
            WHERE Ledger.Player = Balances.Player AND Ledger.Commodity = Balances.Commodity)
            """,
            static row => row.GetString(0));
        Assert.Empty(wrong);
    }
}
