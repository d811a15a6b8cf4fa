using Kinloft.Common;
using Kinloft.Common.Loot;

namespace SharedModel.Tests.Economy;

public class LootTests
{
    /// Loot table that always gives all of its items.
    static MultiItemLootTable Chest(params LootItem?[] items) =>
        new() { Entries = [.. items.Select(item => new MultiItemLootTable.MultiItemLootEntry { Item = item, Chance = 100 })] };

    sealed class Entry : IWeightEntry, IChanceEntry
    {
        public int Weight { get; set; }
        public decimal Chance { get; set; }
    }

    /// Random numbers that are given by the test. Drawing more than those fails.
    sealed class Dice(params double[] throws) : Random
    {
        readonly Queue<double> left = new(throws);
        public override double NextDouble() => left.Dequeue();
        public override int Next(int minValue, int maxValue) => minValue + (int)(left.Dequeue() * (maxValue - minValue));
    }

    static LootGenerationContext Rolling(params double[] throws) => new() { RNG = new Dice(throws) };

    [Fact]
    public void Each_entry_is_kept_by_its_own_chance()
    {
        Entry always = new() { Chance = 100 }, never = new(), half = new() { Chance = 50 };
        Assert.Equal([always, half], MultiLootSelector.Select(Rolling(0.999, 0.001, 0.5), [always, never, half]));
        Assert.Equal([always], MultiLootSelector.Select(Rolling(0.999, 0.001, 0.501), [always, never, half]));
    }

    [Fact]
    public void One_entry_is_picked_by_weight()
    {
        Entry common = new() { Weight = 3 }, withdrawn = new(), rare = new() { Weight = 1 };
        Assert.Same(common, SingleLootSelector.Select(Rolling(0.74), [common, withdrawn, rare]));
        Assert.Same(rare, SingleLootSelector.Select(Rolling(0.75), [common, withdrawn, rare]));
        Assert.Same(withdrawn, SingleLootSelector.Select(Rolling(0.5), [new Entry(), withdrawn]));
        Assert.Null(SingleLootSelector.Select(Rolling(), Array.Empty<Entry>()));
    }

    [Fact]
    public void Nested_loot_comes_after_its_parents()
    {
        CommodityLoot tulip = new(), rose = new(), lily = new(), iris = new();
        var service = new LootService();

        Assert.Equal([tulip, rose, iris, lily], service.GetPossibleLoot(Chest(tulip, Chest(lily), null, Chest(iris), rose)));
        Assert.Empty(service.GetPossibleLoot(null));
        Assert.Empty(service.Errors);
    }

    [Fact]
    public void Loot_of_another_kind_is_reported_and_left_out()
    {
        var service = new LootService();
        var tulip = new CommodityLoot();
        Assert.Equal([tulip], service.GetSpecificPossibleLoot<CommodityLoot>(Chest(new UnknownChosenLoot(), tulip)));
        Assert.EndsWith("not of type 'CommodityLoot'", Assert.Single(service.Errors));
    }

    [Fact]
    public void A_chest_that_contains_itself_ends_in_an_error()
    {
        var chest = Chest(new CommodityLoot());
        chest.Entries!.Add(new() { Item = chest });
        Assert.Throws<InvalidOperationException>(() => new LootService().GetPossibleLoot(chest));
    }

    [Fact]
    public void Only_the_loaded_state_has_to_be_copied_before_a_change()
    {
        var context = new LootGenerationContext
        {
            Parameters = new() { ["own"] = "mine", ["none"] = null },
            UserState = new() { ["none"] = "cached", ["shared"] = "cached" },
        };

        Assert.True(context.GetLocalOrCachedUserState<string>("own", out var own));
        Assert.True(context.GetLocalOrCachedUserState<string>("none", out var none));
        Assert.False(context.GetLocalOrCachedUserState<string>("shared", out var shared));
        Assert.True(context.GetLocalOrCachedUserState<string>("nowhere", out var nowhere));
        Assert.Equal(["mine", null, "cached", null], [own, none, shared, nowhere]);
    }

    [Fact]
    public void A_state_is_read_back_from_where_it_was_written()
    {
        Dictionary<string, object?> state = [];
        CommonState.BasicInventory.WriteStateToDictionary(null, 1);
        CommonState.BasicInventory.WriteStateToDictionary(state, new Dictionary<string, long> { ["coins"] = 5 });
        Assert.Equal(5, CommonState.BasicInventory.ReadFrom(state)!["coins"]);

        CommonState.BasicInventory.WriteStateToDictionary(state, "something else");
        Assert.Null(CommonState.BasicInventory.ReadFrom(state));
        Assert.Null(CommonState.BasicInventory.ReadFrom(null));
    }
}
