using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives one of its entries, chosen by weight. The weight of an entry with a pity counter grows with every roll that doesn't choose it.
[ProtoContract]
[LootGenerator]
public class SingleItemLootTableWithPityCounter : LootGenerator, ICustomStatefulLootGenerator
{
    public const string ResetAnnotation = "reset";
    public const string IncrementAnnotation = "increment";

    /// Tables with the same group key share their pity counters.
    [ProtoMember(201)] public string? PityGroupKey { get; set; }

    [ProtoMember(202)] public List<SingleItemLootEntryWithPityCounter>? Entries { get; set; }

    public string ContextPityCountersKey => $"pitycounters_{PityGroupKey}";

    public override LootGeneratorResult? Roll(LootGenerationContext context)
    {
        var state = context.UserState ??= [];
        var counters = state.GetValueOrDefault(ContextPityCountersKey) as Dictionary<string, int> ?? [];
        var picked = Entries?.PickRandomWeighted(entry => entry.GetWeight(counters), context.RNG);
        if (picked is null) return null;

        state[ContextPityCountersKey] = Count(counters, picked);
        return new()
        {
            Loot = [picked.Item],
            Annotations =
            [
                picked.HasPityCounter
                    ? new() { Key = ContextPityCountersKey, Operation = ResetAnnotation, Value = picked.PityKey }
                    : new() { Key = ContextPityCountersKey, Operation = IncrementAnnotation },
            ],
        };
    }

    /// Returns new counters. The old ones may be the stored state, which changes only when the player receives the loot.
    Dictionary<string, int> Count(Dictionary<string, int> old, SingleItemLootEntryWithPityCounter picked)
    {
        Dictionary<string, int> counters = new(old);
        foreach (var entry in Entries!.Where(entry => entry.HasPityCounter))
            counters[entry.PityKey!] = entry == picked ? 0 : counters.GetValueOrDefault(entry.PityKey!) + 1;
        return counters;
    }

    public override IEnumerable<LootItem?>? GetPossibleLoot() => Entries?.Select(entry => entry.Item);

    [ProtoContract]
    public class SingleItemLootEntryWithPityCounter : ILootEntry, IWeightEntry
    {
        [ProtoMember(1)] public LootItem? Item { get; set; }
        [ProtoMember(2)] public int Weight { get; set; }
        [ProtoMember(3)] public string? PityKey { get; set; }

        /// Weight that the entry gains with each roll that doesn't choose it.
        [ProtoMember(4)] public int PityWeightIncrease { get; set; }

        public bool HasPityCounter => !string.IsNullOrEmpty(PityKey) && PityWeightIncrease > 0;

        internal int GetWeight(Dictionary<string, int> counters) =>
            HasPityCounter ? Weight + counters.GetValueOrDefault(PityKey!) * PityWeightIncrease : Weight;
    }
}
