using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Passes the loot of another generator through a filter that the subclass implements.
[ProtoContract]
public abstract class FilteredLootGenerator : LootGenerator, ILootFilter
{
    public LootGenerator? Generator { get; set; }

    public abstract List<ChosenLoot> Filter(List<ChosenLoot> loot);

    public override LootGeneratorResult Roll(LootGenerationContext context) => new() { Loot = [Generator] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [Generator];
}
