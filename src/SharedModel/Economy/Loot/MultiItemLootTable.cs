using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives any number of its entries, each by its own chance.
[ProtoContract]
[LootGenerator]
public class MultiItemLootTable : LootGenerator
{
    [ProtoMember(201)] public List<MultiItemLootEntry>? Entries { get; set; }

    public override LootGeneratorResult? Roll(LootGenerationContext context) =>
        Entries is null ? null : new() { Loot = [.. MultiLootSelector.Select(context, Entries).Select(entry => entry.Item)] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => Entries?.Select(entry => entry.Item) ?? [];

    [ProtoContract]
    public class MultiItemLootEntry : ILootEntry, IChanceEntry
    {
        [ProtoMember(1)] public LootItem? Item { get; set; }
        [ProtoMember(2)] public decimal Chance { get; set; }
    }
}
