namespace Kinloft.Common;

/// A property that holds the key of something else in the configuration.
[AttributeUsage(AttributeTargets.Property)]
public abstract class BaseAutoConfigReferenceAttribute(string? category, bool isNonBlocking) : Attribute
{
    public string? Category { get; } = category?.ToLowerInvariant();

    /// The record can be used before what it refers to is there.
    public bool IsNonBlocking => isNonBlocking;
}

public class AutoConfigReferenceAttribute(string? category, bool isNonBlocking) : BaseAutoConfigReferenceAttribute(category, isNonBlocking);
