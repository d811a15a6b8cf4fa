using Kinloft.Common.Loot.Attributes;
using Kinloft.Common.Modules.ConfigEditor.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives a random quantity of one commodity, between Min and Max inclusive.
[ProtoContract]
[LootGenerator(SupportedLootTypes = [CommodityLoot.TypeName])]
public class RandomQuantityCommodityLoot : LootGenerator
{
    [ProtoMember(201), CommodityKey] public string? CommodityKey { get; set; }
    [ProtoMember(202)] public long Min { get; set; }
    [ProtoMember(203)] public long Max { get; set; }

    public override LootGeneratorResult Roll(LootGenerationContext context) => new() { Loot = [CreateLoot(context.RNG.Next(Min, Max + 1))] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [CreateLoot(Max)];

    CommodityLoot CreateLoot(long quantity) => new() { CommodityKey = CommodityKey, Quantity = quantity };
}
