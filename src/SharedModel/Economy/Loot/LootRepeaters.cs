using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

[ProtoContract]
[LootGenerator]
public class FixedRepeatedLootGenerator : LootGenerator, IRepeatingLootGenerator
{
    [ProtoMember(201)] public LootItem? Entry { get; set; }
    [ProtoMember(202)] public int Times { get; set; }

    public override LootGeneratorResult Roll(LootGenerationContext context) => new() { Loot = [.. Enumerable.Repeat(Entry, Times)] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [Entry];
}

[ProtoContract]
[LootGenerator]
public class RandomRepeatedLootGenerator : LootGenerator, IRepeatingLootGenerator
{
    [ProtoMember(201)] public LootItem? Entry { get; set; }
    [ProtoMember(202)] public int MinTimes { get; set; }
    [ProtoMember(203)] public int MaxTimes { get; set; }

    public override LootGeneratorResult Roll(LootGenerationContext context) =>
        new() { Loot = [.. Enumerable.Repeat(Entry, context.RNG.Next(MinTimes, MaxTimes + 1))] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [Entry];
}

/// Repeats its entry as often as a parameter of the generation says.
[ProtoContract]
[LootGenerator]
public class RepeatedLootGenerator : LootGenerator, IRepeatingLootGenerator
{
    [ProtoMember(201)] public LootItem? Entry { get; set; }

    /// Name of the parameter that holds the number of repetitions.
    [ProtoMember(202)] public string? TimesKey { get; set; }

    public override LootGeneratorResult Roll(LootGenerationContext context) =>
        new() { Loot = [.. Enumerable.Repeat(Entry, context.Parameters?.Get<int>(TimesKey ?? "") ?? 0)] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [Entry];
}
