namespace Kinloft.Common;

/// Marks a property that holds the key of another record of the configuration.
[AttributeUsage(AttributeTargets.Property)]
public abstract class BaseAutoConfigReferenceAttribute(string? category, bool isNonBlocking) : Attribute
{
    public string? Category { get; } = category?.ToLowerInvariant();

    /// Whether the record can be used before the referenced one exists.
    public bool IsNonBlocking => isNonBlocking;
}

public class AutoConfigReferenceAttribute(string? category, bool isNonBlocking) : BaseAutoConfigReferenceAttribute(category, isNonBlocking);
