namespace Kinloft.Common;

/// The property that holds a record's signature.
[AttributeUsage(AttributeTargets.Property)]
public sealed class SignatureAttribute : Attribute;

/// A property that the record's signature covers.
[AttributeUsage(AttributeTargets.Property)]
public sealed class SignatureIncludeAttribute : Attribute
{
    /// Signs the property even while it holds its type's default value.
    public bool SignDefaultValue { get; set; }

    /// Accepts signatures made before the property was covered.
    public bool AllowMissingSignature { get; set; }
}

/// A property that holds a copy of another record's signature.
[AttributeUsage(AttributeTargets.Property)]
public sealed class SignedFromAttribute(Type source) : Attribute
{
    public Type Source => source;
}

/// A copy of another record's property, to be checked against that record's signature.
[AttributeUsage(AttributeTargets.Property)]
public sealed class SignedDataAttribute(Type source, string propertyName) : Attribute
{
    public Type Source => source;
    public string PropertyName => propertyName;
}
