using Kinloft.Common;
using Kinloft.Common.Loot;

namespace SharedModel.Tests.Economy;

/// Loot service that keeps the state of one player and all log messages in memory.
sealed class LootService : CommonLootService, ILogger
{
    public Dictionary<string, long> Inventory { get; } = [];
    public LootGeneratorStateDto State { get; } = new();
    public Dictionary<string, Dictionary<string, int>> PityCounters { get; } = [];
    public List<string?> Errors { get; } = [];

    protected override ILogger Logger => this;
    public bool IsEnabled(LogLevel level) => true;
    public void Log(LogLevel level, string? message) => Errors.Add(message);

    protected override object? GetCommonState(CommonState state) => state == CommonState.BasicInventory ? Inventory : null;

    protected override void LoadGeneratorState(IReadOnlyList<LootStateRead> reads, LootGenerationContext context)
    {
        foreach (var read in reads) context.UserState![read.Key!] = State.GetState(read.Type, read.Key!);
    }

    protected override void UpdateGeneratorState(IReadOnlyList<LootStateWrite> writes)
    {
        foreach (var write in writes.Cast<LootStateWrite.Write<HashSet<string>>>()) State.SetState(write.Key, write.Apply(State.GetStringSet(write.Key)));
    }

    protected override void LoadCustomGeneratorState(LootGenerator generator, LootGenerationContext context)
    {
        var key = ((SingleItemLootTableWithPityCounter)generator).ContextPityCountersKey;
        context.UserState!.TryAdd(key, PityCounters.GetValueOrDefault(key));
    }

    protected override void UpdateCustomGeneratorState(LootGenerator generator, IReadOnlyList<ChosenLoot>? loot, IReadOnlyList<LootAnnotation>? annotations)
    {
        var table = (SingleItemLootTableWithPityCounter)generator;
        var counters = PityCounters.GetOrAdd(table.ContextPityCountersKey, _ => []);
        var (increments, resets) = PityCounterLogic.GetPityCounterUpdates(table, annotations);
        foreach (var key in resets ?? []) counters[key] = 0;
        foreach (var (key, increment) in increments ?? []) counters.AddOrUpdate(key, count => count + increment, increment);
    }
}
