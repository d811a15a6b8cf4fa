using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives one of its entries, but no item that a unique table has already given in the same generation.
[ProtoContract]
[LootGenerator]
public class UniqueLootTable : LootGenerator
{
    /// Name of the parameter in which all unique tables record the items that they have given.
    public static readonly string UniqueChosenLootItems = "UniqueLootTable.ChosenLootItems";

    [ProtoMember(201)] public List<UniqueLootEntry>? Entries { get; set; }

    public override LootGeneratorResult? Roll(LootGenerationContext context)
    {
        var parameters = context.Parameters ??= [];
        var chosen = UniqueLootParameters.GetChosenLootItems(parameters);
        var left = Entries?.Where(entry => entry.Item is null || chosen?.Contains(entry.Item) != true) ?? [];
        if (SingleLootSelector.Select(context, left)?.Item is not { } item) return null;
        UniqueLootParameters.AddChosenLootItems(parameters, [item]);
        return new() { Loot = [item] };
    }

    public override IEnumerable<LootItem?>? GetPossibleLoot() => Entries?.Select(entry => entry.Item);

    [ProtoContract]
    public class UniqueLootEntry : ILootEntry, IWeightEntry
    {
        [ProtoMember(1)] public LootItem? Item { get; set; }
        [ProtoMember(2)] public int Weight { get; set; }
    }
}

public static class UniqueLootParameters
{
    public static HashSet<LootItem>? GetChosenLootItems(Dictionary<string, object?> parameters) =>
        (HashSet<LootItem>?)parameters.GetValueOrDefault(UniqueLootTable.UniqueChosenLootItems);

    public static HashSet<LootItem> AddChosenLootItems(Dictionary<string, object?> parameters, IEnumerable<LootItem> items)
    {
        var chosen = (HashSet<LootItem>)parameters.GetOrAdd(UniqueLootTable.UniqueChosenLootItems, _ => new HashSet<LootItem>())!;
        chosen.UnionWith(items);
        return chosen;
    }
}
