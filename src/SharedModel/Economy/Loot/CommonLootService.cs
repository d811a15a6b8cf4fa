namespace Kinloft.Common.Loot;

/// A gatherer's verdict on one item: the loot to report or, when there is none, whether to look into the item.
public readonly struct PossibleLoot<T>(T? lootItem, bool continueLootGeneration) where T : class
{
    public T? LootItem { get; } = lootItem;
    public bool ContinueLootGeneration { get; } = continueLootGeneration;
}

/// Tells what a loot tree could give.
public abstract class CommonLootService
{
    /// Ends the walk through a tree that contains itself.
    public const int MaxNestedRolls = 100000;

    protected virtual ILogger? Logger => null;

    public IEnumerable<ChosenLoot> GetPossibleLoot(LootGenerator? root) => GetSpecificPossibleLoot<ChosenLoot>(root);

    public List<T> GetSpecificPossibleLoot<T>(LootGenerator? root) where T : LootItem =>
        [.. GetCustomPossibleLoot<T>(root, item => new(item as T, item is not T))];

    /// Walks while it is read. A nested generator comes after everything else in its parent, the last one first.
    public IEnumerable<T> GetCustomPossibleLoot<T>(LootGenerator? root, Func<LootItem, PossibleLoot<T>> gatherer) where T : class
    {
        var waiting = new Stack<LootGenerator>(root is null ? [] : [root]);
        for (var rolls = 1; waiting.Count > 0; rolls++)
        {
            if (rolls > MaxNestedRolls)
                throw new InvalidOperationException("Calculating possible loot has exceeded the maximum number of nested rolls");

            foreach (var item in waiting.Pop().GetPossibleLoot()?.OfType<LootItem>() ?? [])
            {
                var possible = gatherer(item);
                if (possible.LootItem is { } loot)
                    yield return loot;
                else if (possible.ContinueLootGeneration && item is LootGenerator generator)
                    waiting.Push(generator);
                else if (possible.ContinueLootGeneration)
                    Logger?.Error($"GetSpecificPossibleLootAsync was invoked using a generator that resulted in loot not of type '{typeof(T).Name}'");
            }
        }
    }
}
