namespace Kinloft.Common.Loot;

/// Anything that stands in a loot tree: generators at its nodes, chosen loot at its leaves. Items are compared as objects.
public abstract class LootItem;

/// What a roll finally hands to the player.
public abstract class ChosenLoot : LootItem;

/// A node that produces loot when it is rolled.
public abstract class LootGenerator : LootItem
{
    public abstract LootGeneratorResult? Roll(LootGenerationContext context);

    /// Everything that a roll could produce, nested generators included, without drawing anything.
    public abstract IEnumerable<LootItem?>? GetPossibleLoot();
}
