namespace Kinloft.Common.Loot;

/// Computes the changes of stored pity counters from the annotations of a result. Apply the resets before the increments.
public static class PityCounterLogic
{
    public record Result(Dictionary<string, int>? CounterIncrements, List<string>? CountersToReset);

    public static Result GetPityCounterUpdates(SingleItemLootTableWithPityCounter generator, IReadOnlyList<LootAnnotation>? annotations)
    {
        List<string> keys = [.. (generator.Entries ?? []).Distinct().Where(entry => entry.HasPityCounter).Select(entry => entry.PityKey!)];
        List<LootAnnotation> own = [.. (annotations ?? []).Where(annotation => annotation.Key == generator.ContextPityCountersKey)];
        if (keys is [] || own is []) return new(null, null);

        Dictionary<string, int> increments = [];
        List<string> resets = [];
        foreach (var annotation in own.Where(IsCounted))
            foreach (var key in keys)
                if (annotation.Operation == SingleItemLootTableWithPityCounter.ResetAnnotation && annotation.Value == key)
                {
                    increments.Remove(key);
                    resets.Add(key);
                }
                else
                {
                    increments.AddOrUpdate(key, count => count + 1, 1);
                }
        return new(increments, resets);
    }

    static bool IsCounted(LootAnnotation annotation) =>
        annotation.Operation is SingleItemLootTableWithPityCounter.ResetAnnotation or SingleItemLootTableWithPityCounter.IncrementAnnotation;
}
