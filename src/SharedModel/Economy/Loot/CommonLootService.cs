using System.Security.Cryptography;

namespace Kinloft.Common.Loot;

/// Rolls loot trees, tells what they could give, and lets their generators remember what they gave. Where a player's
/// state comes from and goes to is up to the service that derives from this one.
public abstract class CommonLootService : ILootService
{
    /// Ends the walk through a tree that contains itself.
    public const int MaxNestedRolls = 100000;

    /// The copies of a repeater that contains itself would fill the memory long before it has rolled so often.
    const int MaxWaiting = 10 * MaxNestedRolls;

    protected virtual ILogger? Logger => null;

    /// What is asked of the player's present state.
    protected abstract object? GetCommonState(CommonState state);

    // Before each roll what a generator remembers is put into the context's user state, under the generator's own key.
    protected abstract void LoadGeneratorState(IReadOnlyList<LootStateRead> reads, LootGenerationContext context);
    protected abstract void LoadCustomGeneratorState(LootGenerator generator, LootGenerationContext context);

    protected abstract void UpdateGeneratorState(IReadOnlyList<LootStateWrite> writes);
    protected abstract void UpdateCustomGeneratorState(LootGenerator generator, IReadOnlyList<ChosenLoot>? loot, IReadOnlyList<LootAnnotation>? annotations);

    /// <param name="parameters">Generators read them and leave notes in them: who gives the same ones again goes on where the last generation ended.</param>
    public LootResult GenerateLoot(LootGenerator? root, Dictionary<string, object?>? parameters = null, LootGenerationOptions? options = null) =>
        GenerateLootInternal(root, new(), parameters, options).LootResult;

    public LootResult<T> GenerateSpecificLoot<T>(LootGenerator? root, Dictionary<string, object?>? parameters = null, LootGenerationOptions? options = null)
        where T : ChosenLoot
    {
        var all = GenerateLoot(root, parameters, options);
        LootResult<T> specific = new() { Loot = [.. all.Loot!.OfType<T>()], Annotations = all.Annotations };
        if (specific.Loot.Count < all.Loot!.Count)
            Logger?.Error($"GenerateSpecificLootAsync was invoked using a generator that resulted in loot not of type '{typeof(T).Name}'");
        return specific;
    }

    public LootResultContext GenerateLootInternal(
        LootGenerator? root, LootResultContext resultContext, Dictionary<string, object?>? parameters, LootGenerationOptions? options)
    {
        if (root is null) return resultContext;

        var context = CreateContext(options ?? new(), parameters);
        var filters = new Stack<ILootFilter>();
        var current = resultContext;
        current.PushLootGenerator(root);
        for (int rolls = 1, waiting = 1; current.HasLootGenerators(); waiting--)
        {
            var generator = current.PopLootGenerator();
            if (generator is ILootFilter filter)
            {
                current = current.CreateChild();
                filters.Push(filter);
            }

            var result = RollAgainstGenerator(generator, context);
            current.MergeAnnotations(result?.Annotations);
            foreach (var item in result?.Loot ?? [])
                if (item is ChosenLoot chosen)
                {
                    current.PushChosenLoot(chosen);
                }
                else if (item is LootGenerator nested)
                {
                    current.PushLootGenerator(nested);
                    waiting++;

                    // Copies are free, but not those of another repeater: it might hold this one.
                    if (generator is not IRepeatingLootGenerator || nested is IRepeatingLootGenerator) rolls++;
                    if (rolls > MaxNestedRolls || waiting > MaxWaiting)
                        throw new InvalidOperationException("Loot generation has exceeded the maximum number of nested rolls");
                }

            while (filters.Count > 0 && !current.HasLootGenerators()) current = Filter(filters.Pop(), current);
        }
        return current;
    }

    static LootResultContext Filter(ILootFilter filter, LootResultContext context)
    {
        var parent = context.GetParent()!;
        foreach (var chosen in filter.Filter(context.LootResult.Loot!)) parent.PushChosenLoot(chosen);
        parent.MergeAnnotations(context.LootResult.Annotations);
        return parent;
    }

    static LootGenerationContext CreateContext(LootGenerationOptions options, Dictionary<string, object?>? parameters) => new()
    {
        Parameters = parameters,
        RNG = options switch
        {
            { Deterministic: true } => new MersenneTwister((uint)(options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue))),
            { Seed: { } seed } => new Random(seed),
            _ => Random.Shared,
        },
    };

    protected virtual LootGeneratorResult? RollAgainstGenerator(LootGenerator generator, LootGenerationContext context)
    {
        var state = context.UserState ??= [];
        if (generator is IStateDependentLootGenerator dependent)
            foreach (var required in dependent.RequiredState.Where(required => !state.ContainsKey(required.Identifier)))
                required.WriteStateToDictionary(state, GetCommonState(required));
        if (generator is ICustomStatefulLootGenerator) LoadCustomGeneratorState(generator, context);
        if (generator is IStatefulLootGenerator stateful) LoadGeneratorState(stateful.ListRequiredState(), context);
        return generator.Roll(context);
    }

    /// The player has received the result: every generator of the tree hears of all of it.
    public void ConsumeChosenLoot<T>(LootGenerator? root, LootResult<T> lootResult) where T : ChosenLoot
    {
        var waiting = new Stack<LootGenerator>(root is null ? [] : [root]);
        for (var count = 0; waiting.Count > 0; count++)
        {
            if (count == MaxNestedRolls) throw new InvalidOperationException("Consuming loot has exceeded the maximum number of nested items");
            var generator = waiting.Pop();
            PassConsumedLootToGenerator(generator, lootResult);
            foreach (var nested in generator.GetPossibleLoot()?.OfType<LootGenerator>() ?? []) waiting.Push(nested);
        }
    }

    protected virtual void PassConsumedLootToGenerator<T>(LootGenerator generator, LootResult<T> lootResult) where T : ChosenLoot
    {
        if (generator is ICustomStatefulLootGenerator) UpdateCustomGeneratorState(generator, lootResult.Loot, lootResult.Annotations);
        if (generator is IStatefulLootGenerator stateful && stateful.GetStateUpdates(lootResult.Loot, lootResult.Annotations) is { Count: > 0 } writes)
            UpdateGeneratorState(writes);
    }

    public IEnumerable<ChosenLoot> GetPossibleLoot(LootGenerator? root) => GetSpecificPossibleLoot<ChosenLoot>(root);

    public List<T> GetSpecificPossibleLoot<T>(LootGenerator? root) where T : ChosenLoot =>
        [.. GetCustomPossibleLoot<T>(root, item => new(item as T, item is not T))];

    /// Walks while it is read. A nested generator comes after everything else in its parent, the last one first.
    public IEnumerable<T> GetCustomPossibleLoot<T>(LootGenerator? root, Func<LootItem, PossibleLoot<T>> gatherer) where T : class
    {
        var waiting = new Stack<LootGenerator>(root is null ? [] : [root]);
        for (var rolls = 1; waiting.Count > 0; rolls++)
        {
            if (rolls > MaxNestedRolls) throw new InvalidOperationException("Calculating possible loot has exceeded the maximum number of nested rolls");

            foreach (var item in waiting.Pop().GetPossibleLoot()?.OfType<LootItem>() ?? [])
            {
                var possible = gatherer(item);
                if (possible.LootItem is { } loot) yield return loot;
                else if (possible.ContinueLootGeneration && item is LootGenerator generator) waiting.Push(generator);
                else if (possible.ContinueLootGeneration)
                    Logger?.Error($"GetSpecificPossibleLootAsync was invoked using a generator that resulted in loot not of type '{typeof(T).Name}'");
            }
        }
    }
}
