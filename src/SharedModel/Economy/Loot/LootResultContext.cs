namespace Kinloft.Common.Loot;

public interface ILootResultContext
{
    void PushLootGenerator(LootGenerator generator);
    LootGenerator PopLootGenerator();
    bool HasLootGenerators();
    void PushChosenLoot(ChosenLoot chosen);
    void MergeAnnotations(List<LootAnnotation>? annotations);
    LootResult LootResult { get; }
}

public interface ILootResultContext<T> : ILootResultContext
{
    T CreateChild();
    T? GetParent();
}

/// Collects chosen loot and the generators that are still to be rolled. Each filter gets a child context, so that it sees only the loot beneath it.
public class LootResultContext(LootResultContext? parent) : ILootResultContext<LootResultContext>
{
    public LootResultContext() : this(null) { }

    public LootResult LootResult { get; } = new() { Loot = [] };
    public Stack<LootGenerator> LootGenerators { get; } = [];
    public LootResultContext? Parent => parent;

    public void PushLootGenerator(LootGenerator generator) => LootGenerators.Push(generator);

    public LootGenerator PopLootGenerator() => LootGenerators.Pop();

    public bool HasLootGenerators() => LootGenerators.Count > 0;

    public void PushChosenLoot(ChosenLoot chosen) => LootResult.Loot!.Add(chosen);

    public void MergeAnnotations(List<LootAnnotation>? annotations) => LootResult.MergeAnnotations(annotations);

    public LootResultContext CreateChild() => new(this);

    public LootResultContext? GetParent() => parent;
}
