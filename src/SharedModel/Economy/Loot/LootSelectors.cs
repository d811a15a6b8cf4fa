namespace Kinloft.Common.Loot;

public interface ILootEntry
{
    LootItem? Item { get; set; }
}

public interface IWeightEntry
{
    int Weight { get; set; }
}

public interface IChanceEntry
{
    /// In percent.
    decimal Chance { get; set; }
}

/// Picks one entry by weight.
public static class SingleLootSelector
{
    public static T? Select<T>(LootGenerationContext context, IEnumerable<T> entries) where T : IWeightEntry =>
        entries.PickRandomWeighted(entry => entry.Weight, context.RNG);
}

/// Decides on each entry independently, by its own chance. Draws one random number for each entry.
public static class MultiLootSelector
{
    public static List<T> Select<T>(LootGenerationContext context, IEnumerable<T> entries) where T : IChanceEntry =>
        [.. entries.Where(entry => (double)entry.Chance >= context.RNG.NextDouble() * 100)];
}
