using ProtoBuf;

namespace Kinloft.Common.Loot;

// These stand in for kinds that this version doesn't know, and bring nothing.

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
