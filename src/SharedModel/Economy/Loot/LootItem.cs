using ProtoBuf;

namespace Kinloft.Common.Loot;

/// A node of a loot tree: a generator or, as a leaf, the loot itself. Items are compared by reference.
[ProtoContract]
[ProtoInclude(100000 + LootItemTypes.Unknown, typeof(UnknownLootItem))]
[ProtoInclude(100000 + LootItemTypes.CommodityLoot, typeof(CommodityLoot))]
[ProtoInclude(100000 + LootItemTypes.UnknownLoot, typeof(UnknownChosenLoot))]
[ProtoInclude(100000 + LootItemTypes.SingleItemLootTable, typeof(SingleItemLootTable))]
[ProtoInclude(100000 + LootItemTypes.MultiItemLootTable, typeof(MultiItemLootTable))]
[ProtoInclude(100000 + LootItemTypes.UniqueLootTable, typeof(UniqueLootTable))]
[ProtoInclude(100000 + LootItemTypes.RepeatedLootGenerator, typeof(RepeatedLootGenerator))]
[ProtoInclude(100000 + LootItemTypes.RandomQuantityCommodity, typeof(RandomQuantityCommodityLoot))]
[ProtoInclude(100000 + LootItemTypes.UnownedCommodityLootGenerator, typeof(UnownedCommodityLootGenerator))]
[ProtoInclude(100000 + LootItemTypes.SingleItemLootTableWithPityCounter, typeof(SingleItemLootTableWithPityCounter))]
[ProtoInclude(100000 + LootItemTypes.PooledLootTable, typeof(PooledLootTable))]
[ProtoInclude(100000 + LootItemTypes.RandomRepeatedLootGenerator, typeof(RandomRepeatedLootGenerator))]
[ProtoInclude(100000 + LootItemTypes.FixedRepeatedLootGenerator, typeof(FixedRepeatedLootGenerator))]
[ProtoInclude(100000 + LootItemTypes.UnknownLootGenerator, typeof(UnknownLootGenerator))]
public abstract class LootItem;

/// Loot that the player receives: a leaf of the loot tree.
[ProtoContract(Surrogate = typeof(LootItemWrapper))]
public abstract class ChosenLoot : LootItem;

/// A node that produces loot when it is rolled.
[ProtoContract(Surrogate = typeof(LootItemWrapper))]
public abstract class LootGenerator : LootItem
{
    public abstract LootGeneratorResult? Roll(LootGenerationContext context);

    /// Everything that a roll could produce, nested generators included, without drawing anything.
    public abstract IEnumerable<LootItem?>? GetPossibleLoot();
}

public static class LootItemTypes
{
    public const int Unknown = 0;
    public const int CommodityLoot = 1;
    public const int UnknownLoot = 2;
    public const int SingleItemLootTable = 1000;
    public const int MultiItemLootTable = 1001;
    public const int UniqueLootTable = 1002;
    public const int RepeatedLootGenerator = 1003;
    public const int RandomQuantityCommodity = 1004;
    public const int UnownedCommodityLootGenerator = 1005;
    public const int SingleItemLootTableWithPityCounter = 1006;
    public const int PooledLootTable = 1007;
    public const int RandomRepeatedLootGenerator = 1008;
    public const int FixedRepeatedLootGenerator = 1009;
    public const int UnknownLootGenerator = 1010;
}

/// Protobuf surrogate for properties of type ChosenLoot or LootGenerator. It carries the item as a LootItem, which declares all subtypes.
[ProtoContract]
public class LootItemWrapper
{
    [ProtoMember(1)] public LootItem? Item { get; set; }

    [ProtoConverter] public static implicit operator LootItemWrapper(ChosenLoot? loot) => new() { Item = loot };
    [ProtoConverter] public static implicit operator LootItemWrapper(LootGenerator? generator) => new() { Item = generator };
    [ProtoConverter] public static implicit operator ChosenLoot?(LootItemWrapper? wrapper) => wrapper?.Item as ChosenLoot;
    [ProtoConverter] public static implicit operator LootGenerator?(LootItemWrapper? wrapper) => wrapper?.Item as LootGenerator;
}
