namespace Kinloft.Common.Loot.Attributes;

/// Marks the kinds of generators that loot definitions may use.
[AttributeUsage(AttributeTargets.Class)]
public sealed class LootGeneratorAttribute : Attribute
{
    public string? Description { get; set; }

    /// The chosen loot that the generator deals in, by the names that loot definitions have for it.
    public string[]? SupportedLootTypes { get; set; }
}
