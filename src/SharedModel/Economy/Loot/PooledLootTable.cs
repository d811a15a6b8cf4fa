using Kinloft.Common.Loot.Attributes;
using Kinloft.Common.Modules.ConfigEditor.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives one of its entries. An entry with a key leaves the pool once it has been given, until all entries with keys have been.
[ProtoContract]
[LootGenerator]
public class PooledLootTable : LootGenerator, IStatefulLootGenerator
{
    public const string ResetAnnotation = "reset";

    [ProtoMember(201)] public List<PooledLootEntry>? Entries { get; set; }
    [ProtoMember(202)] public string? PoolKey { get; set; }

    [WithToolTip("When an entry is removed from the pool, its weight will be distributed to the remaining entries in the pool.")]
    [ProtoMember(203)] public bool RedistributeWeights { get; set; }

    public List<PooledLootEntry>? EntriesWithKeys => Entries?.FindAll(entry => !string.IsNullOrWhiteSpace(entry.Key));
    public List<PooledLootEntry>? FixedEntries => Entries?.FindAll(entry => string.IsNullOrWhiteSpace(entry.Key));

    /// State key under which the keys of removed entries are stored.
    public string RemovedItemsStateKey => $"PooledLootTable-{PoolKey}";

    public override LootGeneratorResult? Roll(LootGenerationContext context)
    {
        if (Entries is null) return null;

        var isOwn = context.GetLocalOrCachedUserState<HashSet<string>>(RemovedItemsStateKey, out var stored);
        var removed = isOwn ? stored ?? [] : [.. stored!];
        List<LootAnnotation> annotations = [];
        var picked = SingleLootSelector.Select(context, GetCandidates(context, removed, annotations));
        if (picked is null) return null;

        if (!string.IsNullOrEmpty(picked.Key))
        {
            annotations.Add(new() { Key = RemovedItemsStateKey, Value = picked.Key });
            removed.Add(picked.Key);
            (context.Parameters ??= [])[RemovedItemsStateKey] = removed;
        }
        return new() { Loot = [picked.Item], Annotations = annotations is [] ? null : annotations };
    }

    List<PooledLootEntry> GetCandidates(LootGenerationContext context, HashSet<string> removed, List<LootAnnotation> annotations)
    {
        if (removed.Count == 0) return Entries!;

        var (keyed, always) = (EntriesWithKeys!, FixedEntries!);
        var left = keyed.FindAll(entry => !removed.Contains(entry.Key!));
        if (left is [])
        {
            left = keyed;
            removed.Clear();
            annotations.Add(new() { Key = RemovedItemsStateKey, Operation = ResetAnnotation });
        }

        var weight = keyed.Sum(entry => entry.Weight);
        var total = checked(weight + always.Sum(entry => entry.Weight));
        if (RedistributeWeights && left.Count < keyed.Count && total > 0) return context.RNG.Next(0, total) < weight ? left : always;
        return [.. always, .. left];
    }

    public List<LootStateRead> ListRequiredState() => [new() { Type = LootStateType.StringSet, Key = RemovedItemsStateKey }];

    public List<LootStateWrite>? GetStateUpdates(IReadOnlyList<ChosenLoot>? loot, IReadOnlyList<LootAnnotation>? annotations) =>
        annotations is null ? null : [.. annotations.Where(annotation => annotation.Key == RemovedItemsStateKey).Select(Replay)];

    static LootStateWrite Replay(LootAnnotation annotation) => LootStateWrite.StringSet(annotation.Key!, removed =>
    {
        if (annotation.Operation == ResetAnnotation) removed.Clear();
        else removed.Add(annotation.Value!);
        return removed;
    });

    public override IEnumerable<LootItem?>? GetPossibleLoot() => Entries?.Select(entry => entry.Item);

    [ProtoContract]
    public class PooledLootEntry : ILootEntry, IWeightEntry
    {
        [ProtoMember(1)] public LootItem? Item { get; set; }
        [ProtoMember(2)] public int Weight { get; set; }
        [ProtoMember(3)] public string? Key { get; set; }
    }
}
