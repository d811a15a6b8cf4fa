using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.PrizeBoxes;
using Verrow.Client.Serializers;

namespace SharedModel.Tests.Economy;

public class InventoryExtraDataTests
{
    [Fact]
    public void Prize_boxes_travel_beside_an_inventory_change()
    {
        var serializer = new ProtobufSerializer(Serializers.Model);
        CommonServiceFactory.Register<ISerializer>(serializer);
        var data = new InventoryExtraData { Data = new() { ["PrizeBoxes"] = serializer.Serialize(new List<PrizeBoxDto> { new() { Id = "spring" } }) } };

        Assert.Equal("spring", Assert.Single(data.GetPrizeBoxes()!).Id);
        Assert.Null(data.GetCollectionsOwnedItemPacks());
        Assert.Null(new InventoryExtraData().GetPrizeBoxes());
    }

    [Fact]
    public void Reading_a_key_as_another_record_is_refused()
    {
        var error = Assert.Throws<ArgumentException>(() => new InventoryExtraData().Read<PrizeBoxDto>(InventoryExtraDataKey.PrizeBoxes));
        Assert.StartsWith("ExtraDataKey PrizeBoxes expects data to be List", error.Message);
    }
}
