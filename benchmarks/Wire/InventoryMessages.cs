using Google.Protobuf;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Verrow.Client.Serializers;

namespace Benchmarks.Wire;

/// Reading two hundred inventory changes and writing them again, compared with code that the protobuf compiler has generated.
public class InventoryMessages : IMeasure
{
    public string Name => "wire";
    public double Limit => 2.3;

    public double Ratio()
    {
        var serializer = new ProtobufSerializer(Serializers.Model);
        var bytes = serializer.Serialize(Enumerable.Range(0, 200).Select(Change).ToList());
        if (!InventoryChanges.Parser.ParseFrom(bytes).ToByteArray().SequenceEqual(bytes))
            throw new InvalidOperationException("The two don't write the same.");

        return SideBySide.Ratio(
            () => serializer.Serialize(serializer.Deserialize<List<InventoryAdjustmentDto>>(bytes)),
            () => InventoryChanges.Parser.ParseFrom(bytes).ToByteArray());
    }

    static InventoryAdjustmentDto Change(int number) => new()
    {
        Adjustments =
        [
            new() { CommodityKey = "coins", Quantity = 100 * number, Tags = ["reward"], Metadata = new() { ["source"] = "challenge" } },
            new() { CommodityKey = $"plant_{number}", Quantity = -1 },
        ],
        CommodityInstanceIds = new() { [$"plant_{number}"] = ["first", "second"] },
        PartialAdjustments = [new() { CommodityKey = "water", OriginalQuantity = 10, ActualQuantity = number }],
    };
}
