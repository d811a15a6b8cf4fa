using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives one of its entries, chosen by weight.
[ProtoContract]
[LootGenerator]
public class SingleItemLootTable : LootGenerator
{
    [ProtoMember(201)] public List<SingleItemLootEntry>? Entries { get; set; }

    public override LootGeneratorResult? Roll(LootGenerationContext context) =>
        SingleLootSelector.Select(context, Entries ?? []) is { } entry ? new() { Loot = [entry.Item] } : null;

    public override IEnumerable<LootItem?>? GetPossibleLoot() => Entries?.Select(entry => entry.Item);

    [ProtoContract]
    public class SingleItemLootEntry : ILootEntry, IWeightEntry
    {
        [ProtoMember(1)] public LootItem? Item { get; set; }
        [ProtoMember(2)] public int Weight { get; set; }
    }
}
