using Kinloft.Common;

namespace SharedModel.Tests.Economy;

public class CommodityTests
{
    enum Tool { Rake, Spade }

    enum Pot { Clay, Stone }

    [Theory]
    [InlineData(5, 1, 10, true)]
    [InlineData(5, 1, null, false)]
    [InlineData(5, 1, 0, false)]
    [InlineData(5, 0, 10, false)]
    [InlineData(null, 1, 10, false)]
    public void Only_a_full_set_of_rules_recharges(int? amount, int hours, int? cap, bool recharges)
    {
        var commodity = new Commodity { RechargeAmount = amount, RechargeTime = TimeSpan.FromHours(hours), Cap = cap };
        Assert.Equal(recharges, commodity.IsRechargeable());
        Assert.Equal(cap.HasValue, commodity.IsCapped());
    }

    [Fact]
    public void A_commodity_stands_for_one_value_of_one_enumeration()
    {
        var commodity = new Commodity { MappedType = typeof(Tool).FullName, MappedValue = 1 };
        Assert.True(commodity.IsMappedTo(Tool.Spade));
        Assert.False(commodity.IsMappedTo(Tool.Rake));
        Assert.False(commodity.IsMappedTo(Pot.Stone));
        Assert.False(new Commodity { MappedType = typeof(Tool).FullName }.IsMappedTo(Tool.Rake));
    }

    [Theory]
    [InlineData(1, "Coins", "1 Coin")]
    [InlineData(3, "Coins", "3 Coins")]
    [InlineData(0, "", "0 Coin")]
    public void A_credit_speaks_of_one_or_many(long quantity, string plural, string text) =>
        Assert.Equal(text, new CommodityCredit { Quantity = quantity, Name = "Coin", PluralName = plural }.FormatName());

    [Fact]
    public void Item_types_translate_both_ways_and_refuse_the_gap()
    {
        Assert.Equal(CommodityItemType.Giftable, InventoryItemType.Giftable.ToCommodityItemType());
        Assert.Equal(InventoryItemType.Own, CommodityItemType.Inventory.ToInventoryItemType());
        Assert.Throws<NotImplementedException>(() => ((CommodityItemType)1).ToInventoryItemType());
    }
}
