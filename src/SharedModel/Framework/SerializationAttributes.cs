namespace Kinloft.Common;

// Metadata for external serialisation tools. Nothing reads these attributes at runtime.

[AttributeUsage(AttributeTargets.All)]
public sealed class AutomaticProtobufSubtypesAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class ProtobufSubtypeTagAttribute(int tag) : Attribute
{
    public int Tag { get; set; } = tag;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ProtobufSubtypeOrderAttribute(int order) : Attribute
{
    public int Order { get; set; } = order;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ProtobufIndeterminantSubtypeAttribute : Attribute;

[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class ProtobufGenericTypeAttribute(Type genericBaseType) : Attribute
{
    public Type GenericBaseType { get; set; } = genericBaseType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ProtobufAutoGenericTypeAttribute(Type genericType) : Attribute
{
    public Type GenericType { get; set; } = genericType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ProtobufMultiGenericTypeAttribute(string grouping, int genericIndex, Type genericBaseType) : Attribute
{
    public string Grouping { get; set; } = grouping;
    public int GenericIndex { get; set; } = genericIndex;
    public Type GenericBaseType { get; set; } = genericBaseType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ProtobufSurrogateAttribute(Type surrogateType) : Attribute
{
    public Type SurrogateType { get; set; } = surrogateType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ConditionalSerializationAttribute(string conditionMethodName) : Attribute
{
    public string ConditionMethodName { get; set; } = conditionMethodName;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class JsonNumericAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class ServerJsonTypeAttribute(string key) : Attribute
{
    public string Key => key;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class DynamicJsonSerializableAttribute : Attribute
{
    public Type? UnknownType { get; set; }
}

[AttributeUsage(AttributeTargets.All)]
public sealed class UnknownDynamicTypeAttribute(Type unknownType) : Attribute
{
    public Type UnknownType => unknownType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class ConstantPropertyAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class DataContract : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class DataMember : Attribute;
