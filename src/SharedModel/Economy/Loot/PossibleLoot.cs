namespace Kinloft.Common.Loot;

/// A gatherer's verdict on one item: the loot to report or, when there is none, whether to look into the item.
public readonly struct PossibleLoot<T>(T? lootItem, bool continueLootGeneration) where T : class
{
    public T? LootItem { get; } = lootItem;
    public bool ContinueLootGeneration { get; } = continueLootGeneration;
}
