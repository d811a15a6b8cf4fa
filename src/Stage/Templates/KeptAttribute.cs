namespace Stage;

/// Marks what a copy of a component takes over from it, besides what its template set:
/// a property, or with a class all properties that the class itself declares. Callbacks stay behind.
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Class, Inherited = false)]
public sealed class KeptAttribute : Attribute;
