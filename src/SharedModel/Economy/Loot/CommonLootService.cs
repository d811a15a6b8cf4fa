using System.Security.Cryptography;

namespace Kinloft.Common.Loot;

/// Rolls trees of loot generators, lists the loot that they can give, and updates the state of their generators. Subclasses load and store the player's state.
public abstract class CommonLootService : ILootService
{
    /// Limit that stops the traversal of a tree that contains itself.
    public const int MaxNestedRolls = 100000;

    /// Limit on generators that wait to be rolled. A repeater that contains itself would otherwise run out of memory long before it reaches MaxNestedRolls.
    const int MaxPendingGenerators = 10 * MaxNestedRolls;

    protected virtual ILogger? Logger => null;

    /// Reads one part of the player's current state, such as the inventory.
    protected abstract object? GetCommonState(CommonState state);

    // Both methods are called before a generator with stored state is rolled. They copy that state into the context's UserState, under the generator's own key.
    protected abstract void LoadGeneratorState(IReadOnlyList<LootStateRead> reads, LootGenerationContext context);
    protected abstract void LoadCustomGeneratorState(LootGenerator generator, LootGenerationContext context);

    protected abstract void UpdateGeneratorState(IReadOnlyList<LootStateWrite> writes);
    protected abstract void UpdateCustomGeneratorState(LootGenerator generator, IReadOnlyList<ChosenLoot>? loot, IReadOnlyList<LootAnnotation>? annotations);

    /// <param name="parameters">Input for the generators, which also keep state in it. Pass the same dictionary again to continue where the last generation
    /// ended.</param>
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

                    // Copies made by a repeater don't count towards the limit, except copies of another repeater: those two could contain each other.
                    if (generator is not IRepeatingLootGenerator || nested is IRepeatingLootGenerator) rolls++;
                    if (rolls > MaxNestedRolls || waiting > MaxPendingGenerators)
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

    /// Call this once the player has received the loot. Every generator in the tree gets the whole result and updates its stored state.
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

    /// Evaluated lazily. Nested generators are visited after all other items of their parent, the last one first.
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
