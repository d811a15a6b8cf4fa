using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Lets through what its filter does of another generator's loot.
[ProtoContract]
public abstract class FilteredLootGenerator : LootGenerator, ILootFilter
{
    public LootGenerator? Generator { get; set; }

    public abstract List<ChosenLoot> Filter(List<ChosenLoot> loot);

    public override LootGeneratorResult Roll(LootGenerationContext context) => new() { Loot = [Generator] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [Generator];
}
