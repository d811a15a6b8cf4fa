namespace Kinloft.Common.Loot.Attributes;

/// Marks the kinds of generators that loot definitions may use.
[AttributeUsage(AttributeTargets.Class)]
public sealed class LootGeneratorAttribute : Attribute
{
    public string? Description { get; set; }

    /// Types of loot that the generator can give, by their names in loot definitions.
    public string[]? SupportedLootTypes { get; set; }
}
