namespace Stage;

/// Marks the properties that a copy of a component takes over, besides those that its template set. On a class, it marks all public properties that the class
/// itself declares, except callbacks.
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Class, Inherited = false)]
public sealed class KeptInCopiesAttribute : Attribute;
