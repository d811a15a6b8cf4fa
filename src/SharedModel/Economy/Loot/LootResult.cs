using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Result of a whole loot generation: the loot, and annotations about state changes of generators.
[ProtoContract]
public class LootResult<T> where T : ChosenLoot
{
    [ProtoMember(1)] public List<T>? Loot { get; set; }
    [ProtoMember(2)] public List<LootAnnotation>? Annotations { get; set; }

    public void Merge(LootResult<T> other)
    {
        MergeAnnotations(other.Annotations);
        MergeLoot(other.Loot);
    }

    public void MergeLoot(List<T>? loot) => Loot = MergeLists(Loot, loot);

    public void MergeAnnotations(List<LootAnnotation>? annotations) => Annotations = MergeLists(Annotations, annotations);

    static List<TItem>? MergeLists<TItem>(List<TItem>? own, List<TItem>? other)
    {
        if (own is null || other is null) return own ?? other;
        own.AddRange(other);
        return own;
    }
}

[ProtoContract]
public class LootResult : LootResult<ChosenLoot>
{
    /// Loot as it is sent. A type that this version doesn't know is read as null and sent as an empty wrapper.
    [ProtoMember(1)]
    List<LootItemWrapper>? WrappedLoot
    {
        get => Loot?.ConvertAll(static item => (LootItemWrapper)item);
        set => Loot = value?.ConvertAll(static item => ((ChosenLoot?)item)!);
    }
}
