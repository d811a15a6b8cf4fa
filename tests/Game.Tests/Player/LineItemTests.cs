using Hollyrest;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;

public class LineItemTests : ContentTest
{
    [Theory]
    [InlineData("1_18", 1, 18)]
    [InlineData("1_18_2", 1, 18)]
    [InlineData("1", 0, 0)]
    [InlineData("one_18", 0, 0)]
    [InlineData(null, 0, 0)]
    public void The_servers_name_of_a_thing_says_what_it_is(string? key, int table, int id)
    {
        var read = LineItemUtils.ToLineItem(key, 3);
        Assert.Equal(table == 0 ? LineItem.Default : new(table, id, 3), read);
        Assert.Equal(table == 0, TakeErrors().Count > 0);
    }

    [Fact]
    public void Line_items_are_ordered_by_what_they_are_and_added_by_how_many()
    {
        LineItem few = new(1, 1, 5), more = new(1, 1, 6), title = new(4, 1, 1), item = new(2, 5, 1);
        Assert.True(few.IsSame(more) && few != more && few.CompareTo(more) == 0 && item.CompareTo(title) < 0);
        Assert.Equal((new LineItem(1, 1, 11), new LineItem(1, 1, -1)), (few + more, few - more));
        Assert.Equal([new(1, 2, 8), new(2, 9, 1)], TransactionUtilities.Condense([new(1, 2, 5), new(2, 9, 1), new(1, 2, 3)]));
    }

    [Fact]
    public void Settings_write_them_with_single_quotes_and_read_their_own_writing()
    {
        List<LineItem> rewards = [new(1, 2, 5), new(2, 7, 1)];
        Assert.Equal("""[{"t":1,"id":2,"c":5},{"t":2,"id":7,"c":1}]""", TransactionUtilities.ToJSON(rewards));
        Assert.Equal(rewards, TransactionUtilities.ToLineItems($"[{string.Join(',', rewards)}]"));
        Assert.Empty(TransactionUtilities.ToLineItems(null));
    }

    [Theory]
    [InlineData(Currency.Water, 12, true, "Your water tank is full")]
    [InlineData(Currency.Water, 11, false, "Your water tank is full")]
    [InlineData(Currency.FriendTicket, 3, true, "Ticket: full")]
    [InlineData(Currency.Coins, int.MaxValue, false, "Coin: full")]
    public void Some_currencies_have_an_end(int currency, long amount, bool isFull, string text)
    {
        LineItem owned = new(Table.Currency, currency, amount);
        Assert.Equal((isFull, text), (LineItemUtils.GetCurrencyItemIsMaxOut(owned), LineItemUtils.GetCurrencyMaxOutText(owned)));
    }

    [Fact]
    public void Rewards_are_what_a_deal_gives_not_what_it_takes()
    {
        var deal = new List<LineItemAdjustmentDto>
        {
            new() { CommodityKey = "2_7", Quantity = 5 },
            new() { CommodityKey = "1_2", Quantity = -900 },
            new() { CommodityKey = "1_1" },
        };
        Assert.Equal([new(2, 7, 5)], StoreUtilities.ToLineItems(deal));
    }
}
