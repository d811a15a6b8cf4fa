using ProtoBuf;

namespace Kinloft.Common.Loot;

// Placeholders for loot types that this version doesn't know. They give nothing.

[ProtoContract]
public class UnknownLootItem : LootItem;

[ProtoContract]
public class UnknownChosenLoot : ChosenLoot;

[ProtoContract]
public class UnknownLootGenerator : LootGenerator
{
    public override LootGeneratorResult? Roll(LootGenerationContext context) => null;

    public override IEnumerable<LootItem?>? GetPossibleLoot() => null;
}
