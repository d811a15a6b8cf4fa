using Kinloft.Common;
using Kinloft.Common.Loot;
using ProtoBuf;
using SharedModel.Tests.Framework;

namespace SharedModel.Tests.Economy;

public class LootGenerationTests
{
    static readonly CommodityLoot tulip = new() { CommodityKey = "tulip", Quantity = 1 };
    static readonly CommodityLoot rose = new() { CommodityKey = "rose", Quantity = 1 };
    static readonly CommodityLoot lily = new() { CommodityKey = "lily", Quantity = 1 };

    static SingleItemLootTable OneOf(params LootItem[] items) =>
        new() { Entries = [.. items.Select(item => new SingleItemLootTable.SingleItemLootEntry { Item = item, Weight = 1 })] };

    static UniqueLootTable Unique(params LootItem[] items) =>
        new() { Entries = [.. items.Select(item => new UniqueLootTable.UniqueLootEntry { Item = item })] };

    static LootGenerationOptions Seeded(int seed) => new() { Seed = seed, Deterministic = true };

    [Fact]
    public void A_tree_is_rolled_until_only_loot_is_left()
    {
        var service = new LootService();
        var tree = new FixedRepeatedLootGenerator { Times = 3, Entry = OneOf(OneOf(tulip)) };

        Assert.Equal([tulip, tulip, tulip], service.GenerateLoot(tree).Loot!);
        Assert.Null(service.GenerateLoot(tree).Annotations);
        Assert.Empty(service.GenerateLoot(null).Loot!);
        Assert.Empty(service.GenerateLoot(OneOf(new UnknownLootItem(), new UnknownLootGenerator())).Loot!);
        Assert.Empty(service.GenerateSpecificLoot<CommodityLoot>(OneOf(new UnknownChosenLoot())).Loot!);
        Assert.EndsWith("not of type 'CommodityLoot'", Assert.Single(service.Errors));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 2)]
    [InlineData(200_000, 200_000)]
    public void Copies_may_be_many(int times, int loot)
    {
        var service = new LootService();
        Assert.Equal(loot, service.GenerateLoot(new FixedRepeatedLootGenerator { Times = times, Entry = OneOf(tulip) }).Loot!.Count);
        Assert.Equal(loot, service.GenerateLoot(new RandomRepeatedLootGenerator { MinTimes = times, MaxTimes = times, Entry = tulip }).Loot!.Count);

        var asked = new RepeatedLootGenerator { TimesKey = "streak", Entry = tulip };
        Assert.Equal(loot, service.GenerateLoot(asked, new() { ["streak"] = $"{times}" }).Loot!.Count);
        Assert.Empty(service.GenerateLoot(asked).Loot!);
    }

    /// Endless recursion takes three forms: with copies, without them, and through a table.
    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(5000, false)]
    [InlineData(5000, true)]
    public void A_tree_that_contains_itself_ends_in_an_error(int times, bool throughATable)
    {
        var tree = new FixedRepeatedLootGenerator { Times = times };
        tree.Entry = throughATable ? OneOf(tree) : tree;

        Assert.Throws<InvalidOperationException>(() => new LootService().GenerateLoot(tree));
        Assert.Throws<InvalidOperationException>(() => new LootService().ConsumeChosenLoot(tree, new LootResult()));
    }

    [Fact]
    public void The_same_seed_gives_the_same_loot()
    {
        var tree = new FixedRepeatedLootGenerator { Times = 20, Entry = OneOf(tulip, rose, new RandomQuantityCommodityLoot { Min = 1, Max = 1_000_000 }) };
        string Amounts(int seed) =>
            string.Join(' ', new LootService().GenerateSpecificLoot<CommodityLoot>(tree, options: Seeded(seed)).Loot!.Select(loot => loot.Quantity));

        Assert.Equal(Amounts(7), Amounts(7));
        Assert.NotEqual(Amounts(7), Amounts(8));
    }

    [Fact]
    public void Filters_change_only_what_is_beneath_them_the_inner_one_first()
    {
        var log = new List<string>();
        var inner = new Doubling("inner", log) { Generator = OneOf(tulip) };
        var outer = new Doubling("outer", log) { Generator = new FixedRepeatedLootGenerator { Times = 2, Entry = inner } };

        var loot = new LootService().GenerateLoot(new FixedRepeatedLootGenerator { Times = 1, Entry = OneOf(outer) }).Loot!;

        Assert.Equal(["inner 1", "inner 1", "outer 4"], log);
        Assert.Equal(8, loot.Count);
    }

    [Fact]
    public void Unique_tables_share_what_they_gave_and_need_no_parameters()
    {
        var twice = new FixedRepeatedLootGenerator { Times = 5, Entry = OneOf(Unique(tulip, rose), Unique(rose, lily)) };
        for (var seed = 0; seed < 20; seed++)
        {
            var loot = new LootService().GenerateLoot(twice, options: Seeded(seed)).Loot!;
            Assert.Equal(loot.Distinct(), loot);
        }

        var parameters = new Dictionary<string, object?>();
        var service = new LootService();
        Assert.Equal([tulip], service.GenerateLoot(Unique(tulip), parameters).Loot!);
        Assert.Empty(service.GenerateLoot(Unique(tulip), parameters).Loot!);
    }

    [Fact]
    public void What_the_player_owns_isnt_given_again()
    {
        var service = new LootService { Inventory = { ["tulip"] = 1, ["rose"] = 0 } };
        var table = new UnownedCommodityLootGenerator { Entries = [new() { Item = tulip }, new() { Item = rose }], Fallback = lily };

        Assert.Equal([rose, lily, lily], service.GenerateLoot(new FixedRepeatedLootGenerator { Times = 3, Entry = table }).Loot!);
        Assert.Equal(0, service.Inventory["rose"]);
        Assert.Equal([lily], service.GenerateLoot(new UnownedCommodityLootGenerator { Fallback = lily }).Loot!);
        Assert.Equal([tulip, rose, lily], service.GetPossibleLoot(table));
    }

    [Fact]
    public void A_pool_gives_each_of_its_keys_before_it_begins_anew()
    {
        var service = new LootService();
        var pool = new PooledLootTable
        {
            PoolKey = "spring",
            Entries = [new() { Item = tulip, Key = "a" }, new() { Item = rose, Key = "b" }, new() { Item = lily, Key = "c" }],
        };
        var once = new FixedRepeatedLootGenerator { Times = 2, Entry = pool };

        List<ChosenLoot> all = [];
        for (var seed = 0; seed < 30; seed++)
        {
            var result = service.GenerateLoot(once, options: Seeded(seed));
            all.AddRange(result.Loot!);
            service.ConsumeChosenLoot(once, result);
        }

        Assert.All(all.Chunk(3), round => Assert.Equal(3, round.Distinct().Count()));
        Assert.Equal(60, all.Count);
    }

    [Fact]
    public void Loot_that_nobody_received_goes_back_to_its_pool()
    {
        var service = new LootService();
        var pool = new PooledLootTable { Entries = [new() { Item = tulip, Key = "a" }, new() { Item = rose, Key = "b" }] };
        service.State.SetState(pool.RemovedItemsStateKey, ["a"]);

        Assert.Equal([rose], service.GenerateLoot(pool).Loot!);
        Assert.Equal([rose], service.GenerateLoot(pool).Loot!);
        Assert.Equal(["a"], service.State.GetStringSet(pool.RemovedItemsStateKey));
    }

    /// The weights are 50 for the lily and 25 each for the tulip and the rose. The tulip has been removed.
    [Theory]
    [InlineData(false, "lily", 49)]
    [InlineData(false, "rose", 50)]
    [InlineData(true, "rose", 49, 0)]
    [InlineData(true, "lily", 50, 0)]
    public void What_has_left_a_pool_may_leave_its_weight_to_the_rest(bool redistribute, string expected, params int[] draws)
    {
        var pool = new PooledLootTable
        {
            RedistributeWeights = redistribute,
            Entries = [new() { Item = lily, Weight = 50 }, new() { Item = tulip, Weight = 25, Key = "a" }, new() { Item = rose, Weight = 25, Key = "b" }],
        };
        var context = new LootGenerationContext
        {
            RNG = new Draws([.. draws.Select(draw => (double)draw)]),
            Parameters = new() { [pool.RemovedItemsStateKey] = new HashSet<string> { "a" } },
        };
        Assert.Equal(expected, ((CommodityLoot)pool.Roll(context)!.Loot![0]!).CommodityKey);
    }

    [Fact]
    public void A_pool_without_weights_gives_everything_alike()
    {
        var pool = new PooledLootTable
        {
            RedistributeWeights = true,
            Entries = [new() { Item = lily }, new() { Item = tulip, Key = "a" }, new() { Item = rose, Key = "b" }],
        };
        var loot = new LootService().GenerateLoot(new FixedRepeatedLootGenerator { Times = 50, Entry = pool }, options: Seeded(1)).Loot!;
        Assert.Equal(3, loot.Distinct().Count());
    }

    [Fact]
    public void Whoever_was_passed_over_becomes_more_likely()
    {
        var table = new SingleItemLootTableWithPityCounter
        {
            PityGroupKey = "roses",
            Entries = [new() { Item = tulip, Weight = 10 }, new() { Item = rose, Weight = 1, PityKey = "b", PityWeightIncrease = 5 }],
        };
        var stored = new Dictionary<string, int> { ["b"] = 1 };
        var context = new LootGenerationContext { RNG = new Draws(9, 10, 10, 9), UserState = new() { [table.ContextPityCountersKey] = stored } };

        var rolls = Enumerable.Range(0, 4).Select(_ => table.Roll(context)!);
        var notes = rolls.Select(roll => (((CommodityLoot)roll.Loot![0]!).CommodityKey, roll.Annotations![0].Operation));

        Assert.Equal([("tulip", "increment"), ("rose", "reset"), ("rose", "reset"), ("tulip", "increment")], notes);
        Assert.Equal(1, stored["b"]);
        Assert.Equal(1, ((Dictionary<string, int>)context.UserState[table.ContextPityCountersKey]!)["b"]);
    }

    [Fact]
    public void Stored_counters_follow_those_of_the_generation()
    {
        var service = new LootService();
        var table = new SingleItemLootTableWithPityCounter
        {
            Entries =
            [
                new() { Item = tulip, Weight = 10 },
                new() { Item = rose, Weight = 1, PityKey = "a", PityWeightIncrease = 1 },
                new() { Item = lily, PityKey = "b", PityWeightIncrease = 2 },
            ],
        };
        var tree = new FixedRepeatedLootGenerator { Times = 40, Entry = table };

        var result = service.GenerateLoot(tree, options: Seeded(3));
        service.ConsumeChosenLoot(tree, result);

        int Since(ChosenLoot loot) => result.Loot!.Count - 1 - result.Loot.LastIndexOf(loot);
        Assert.Equal(new() { ["a"] = Since(rose), ["b"] = Since(lily) }, service.PityCounters[table.ContextPityCountersKey]);
    }

    [Fact]
    public void Notes_become_resets_and_then_increments()
    {
        var table = new SingleItemLootTableWithPityCounter
        {
            PityGroupKey = "g",
            Entries = [new() { PityKey = "a", PityWeightIncrease = 1 }, new() { PityKey = "b", PityWeightIncrease = 1 }, new() { PityKey = "c" }],
        };
        LootAnnotation Note(string operation, string? value = null, string group = "g") =>
            new() { Key = $"pitycounters_{group}", Operation = operation, Value = value };

        var (increments, resets) = PityCounterLogic.GetPityCounterUpdates(table,
            [Note("increment"), Note("increment"), Note("reset", "b"), Note("increment"), Note("increment", group: "other"), Note("?")]);

        Assert.Equal(new() { ["a"] = 4, ["b"] = 1 }, increments);
        Assert.Equal(["b"], resets!);
        Assert.Equal(new(null, null), PityCounterLogic.GetPityCounterUpdates(table, []));
    }

    [Fact]
    public void Stored_state_is_found_by_its_kind_and_key()
    {
        var state = new LootGeneratorStateDto { StringSets = null, Integers = null };
        Assert.Null(state.GetState(LootStateType.Integer, "a"));
        Assert.Empty(state.GetStringSet("a"));
        Assert.Empty(state.StringSets!);

        state.SetState("a", 5);
        Assert.Equal(5, state.GetState(LootStateType.Integer, "a"));
        Assert.Equal(0, state.GetState(LootStateType.Integer, "b"));
        Assert.Null(state.GetState(LootStateType.StringSet, "a"));
        Assert.Throws<ArgumentOutOfRangeException>(() => state.GetState((LootStateType)2, "a"));
    }

    [ProtoContract(SkipConstructor = true)]
    sealed class Doubling(string name, List<string> log) : FilteredLootGenerator
    {
        public override List<ChosenLoot> Filter(List<ChosenLoot> loot)
        {
            log.Add($"{name} {loot.Count}");
            return [.. loot, .. loot];
        }
    }
}
