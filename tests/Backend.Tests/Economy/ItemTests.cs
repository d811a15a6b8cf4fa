using Hollyrest.Backend.Content;
using Kinloft.Common;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;
using Verrow.Common.Store;

public class ItemTests : ServerTest
{
    const string Coins = "1_2", Diamonds = "1_1";

    static readonly Item pot = Items.All.First(static item => item.Thing == "flower pot, clay");

    static Response<VerrowInventoryResponse> Buy(Device player, int[] ids, string price = "", string? transaction = null) =>
        player.Post<VerrowInventoryResponse>("verrow-inventory/buy", new VerrowInventoryBuyRequest { Ids = ids, TransactionId = transaction }, price);

    [Fact]
    public void A_purchase_brings_five_pieces_and_is_made_once()
    {
        var guest = NewGuest();
        for (int i = 0; i < 2; i++)
            Assert.Equal(35_000 - pot.Price.Quantity, Buy(guest, [pot.Id], $"&price={pot.Price.Quantity}x1_2", "t1").Data!.Inventory!.OwnedItems[Coins].Count);

        Assert.Equal(5, guest.Get<VerrowInventoryResponseV2>("verrow-inventory/v2/me").Data!.OwnedItems![pot.Id]);
    }

    [Fact]
    public void What_cant_be_bought_costs_nothing()
    {
        var guest = NewGuest();

        Assert.Equal(VerrowErrors.Inventory.NotFound.ErrorCode, Buy(guest, [pot.Id, 999_999]).Error!.ErrorCode);
        Assert.Equal(Errors.Store.PrerequisitesNotMet.ErrorCode, Buy(guest, [Items.All.First(static item => item.Level > 1).Id]).Error!.ErrorCode);
        Assert.Equal(Errors.Economy.CostMismatch.ErrorCode, Buy(guest, [pot.Id], "&price=1x1_2").Error!.ErrorCode);
        Assert.Equal(Errors.Economy.InsufficientFunds.ErrorCode, Buy(guest, [.. Enumerable.Repeat(pot.Id, 100)]).Error!.ErrorCode);
        Assert.Equal(35_000, guest.Balance(Coins));
    }

    /// Bundles and prizes consist of common items, so every player must be able to buy them.
    [Fact]
    public void What_counts_as_common_in_a_garden_is_sold_to_everybody()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, Coins, 1_000_000);
        int[] common = [.. Setting.All.SelectMany(static setting => setting.Slots.SelectMany(setting.CommonItemsFor))
            .Select(static item => item.Id).Distinct()];
        Assert.All(common.Chunk(10), things => Assert.Null(Buy(guest, things).Error));
    }

    [Fact]
    public void What_comes_for_a_month_is_sold_in_that_month_and_half_a_year_later()
    {
        var guest = NewGuest();
        int tree = Items.Of("flame tree").Id;
        Dictionary<int, bool> sold = [];
        foreach (int month in Enumerable.Range(1, 12))
        {
            Server.Clock.Now = new(2031, month, 28, 23, 59, 0, DateTimeKind.Utc);
            sold[month] = Buy(guest, [tree]).IsSuccess;
        }
        Assert.Equal([5, 11], sold.Where(static one => one.Value).Select(static one => one.Key));
    }

    [Theory]
    [InlineData(Diamonds, Coins, 500, 500)]
    [InlineData(Coins, Diamonds, 500, 0)]
    [InlineData(Diamonds, "1_9", 1, 0)]
    [InlineData(Diamonds, Coins, -500, 0)]
    [InlineData(Diamonds, Coins, 12_501, 0)]
    public void Diamonds_become_coins_and_nothing_else_does(string cost, string reward, long quantity, long exchanged)
    {
        var guest = NewGuest();
        var answer = guest.Post<VerrowInventoryResponse>("verrow-store/exchange", new StoreExchangeRequest
        {
            CostId = cost,
            RewardId = reward,
            Quantity = quantity,
        });

        Assert.Equal(exchanged > 0, answer.IsSuccess);
        Assert.Equal((35_000 + exchanged, 12_500 - exchanged), (guest.Balance(Coins), guest.Balance(Diamonds)));
    }

    [Fact]
    public void What_a_player_began_with_is_told_again_but_not_given()
    {
        var guest = NewGuest();
        for (int i = 0; i < 2; i++)
            Assert.Contains(guest.Post<VerrowInventoryResponse>("verrow-user/initialize/currency", null).Data!.Adjustments!.Adjustments!,
                static one => one is { CommodityKey: Coins, Quantity: 35_000 });

        Assert.Equal(35_000, guest.Balance(Coins));
    }

    [Fact]
    public void Where_a_lesson_hands_over_the_first_coins_they_come_when_it_asks()
    {
        Server.Controls.SetSetting("delay_nuf_currency_grant_to_nuf3", "true");
        Device led = NewGuest(), waiting = NewGuest();
        Assert.Equal((0, 0), (led.Balance(Coins), waiting.Balance(Coins)));
        for (int i = 0; i < 2; i++)
            Assert.True(led.Post<VerrowInventoryResponse>("verrow-user/initialize/currency", null).IsSuccess);
        Assert.Equal((35_000, 0), (led.Balance(Coins), waiting.Balance(Coins)));

        // Without the delay, the game doesn't request the first coins, so the server grants them by itself.
        Server.Controls.SetSetting("delay_nuf_currency_grant_to_nuf3", "false");
        Assert.Equal((35_000, 35_000), (led.Balance(Coins), waiting.Balance(Coins)));
    }
}
