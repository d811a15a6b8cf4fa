using Kinloft.Common;

namespace SharedModel.Tests.Economy;

public class InventoryTests
{
    enum Tool { Spade = 3 }

    enum Pot { Clay = 3 }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    [InlineData(long.MaxValue)]
    [InlineData(long.MinValue)]
    public void Quantities_read_as_they_were_set(long quantity)
    {
        Assert.Equal(0, new LineItemAdjustmentDto().Quantity);
        Assert.Equal(0, new UserInventoryLineItemDto().Count);
        Assert.Equal(quantity, new LineItemAdjustmentDto { Quantity = quantity }.Clone().Quantity);
        Assert.Equal(quantity, new UserInventoryLineItemDto { Count = quantity }.Clone().Count);

        var partial = new PartialAdjustmentDto { OriginalQuantity = quantity };
        Assert.Equal((quantity, 0), (partial.OriginalQuantity, partial.ActualQuantity));
    }

    [Fact]
    public void A_copied_line_item_has_tags_and_metadata_of_its_own()
    {
        var item = new LineItemAdjustmentDto { Tags = ["gift"], Metadata = new() { ["from"] = "Ada" } };
        var copy = item.Clone();
        copy.Tags!.Add("spring");
        copy.Metadata!.Clear();

        Assert.Equal(["gift"], item.Tags);
        Assert.Equal("Ada", item.Metadata["from"]);
        Assert.Null(new LineItemAdjustmentDto().Clone().Tags);
    }

    [Fact]
    public void Held_lines_compare_by_content_only_when_asked_to()
    {
        var line = new UserInventoryLineItemDto { Count = 2, Modified = DateTime.UnixEpoch };
        Assert.True(line.Equals(line.Clone()));
        Assert.False(line.Equals((object)line.Clone()));
        Assert.False(line.Equals(new UserInventoryLineItemDto { Count = 2, Modified = DateTime.UnixEpoch, Created = DateTime.UnixEpoch }));
    }

    [Fact]
    public void Granted_items_know_their_own_instances()
    {
        var response = new InventoryTransactionResponse
        {
            Adjustments = new()
            {
                Adjustments = [new() { CommodityKey = "rose", Quantity = 2, Tags = ["spring"] }, new() { CommodityKey = "coins", Quantity = 50 }],
                CommodityInstanceIds = new() { ["rose"] = ["r1", "r2"] },
            },
        };

        Assert.Collection(response.ToGrantedRewardModels()!,
            rose => Assert.Equal(["r1", "r2"], rose.CommodityInstanceIds),
            coins => Assert.Equal(("coins", 50, null), (coins.CommodityKey, coins.Quantity, coins.CommodityInstanceIds)));
        Assert.Equal(["spring"], response.ToGrantedLineItemAdjustmentModels()![0].Tags);
        Assert.Null(new InventoryTransactionResponse().ToGrantedRewardModels());
        Assert.Empty(new InventoryTransactionResponse { Adjustments = new() { Adjustments = [] } }.ToGrantedRewardModels()!);
    }

    [Fact]
    public void An_item_counts_as_owned_from_one_piece_on()
    {
        var inventory = new InventoryGetResponse
        {
            Gifts = [new(9, "Gnome", 1)],
            Items = [new(1, "Rose", 0), new(2, "Spade", 4) { CommodityKey = "spade", CommodityMappedValue = (int)Tool.Spade }],
        };

        Assert.False(inventory.HasItem(1));
        Assert.True(inventory.HasItemAndQuantity(1, 0));
        Assert.True(inventory.HasItemAndQuantity(2, 4));
        Assert.False(inventory.HasItemAndQuantity(2, 5));
        Assert.False(inventory.HasItem(9));
        Assert.True(inventory.HasCommodityKey("spade"));
        Assert.True(inventory.HasEnumMappedTo(Pot.Clay));
    }
}
