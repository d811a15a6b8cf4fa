using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives its entry, or rolls it, a number of times.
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

/// Whoever asks for the loot says how often.
[ProtoContract]
[LootGenerator]
public class RepeatedLootGenerator : LootGenerator, IRepeatingLootGenerator
{
    [ProtoMember(201)] public LootItem? Entry { get; set; }

    /// The parameter that holds the number.
    [ProtoMember(202)] public string? TimesKey { get; set; }

    public override LootGeneratorResult Roll(LootGenerationContext context) =>
        new() { Loot = [.. Enumerable.Repeat(Entry, context.Parameters?.Get<int>(TimesKey ?? "") ?? 0)] };

    public override IEnumerable<LootItem?> GetPossibleLoot() => [Entry];
}
