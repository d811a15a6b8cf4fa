using System.Reflection;
using System.Text;
using ProtoBuf;

namespace SharedModel.Tests.Wire;

/// Protobuf schema of the messages, generated from their attributes.
class Schema
{
    const string Library = """
        syntax = "proto2";
        message DateTime { optional sint64 value = 1; optional int32 scale = 2; optional int32 kind = 3; }
        message TimeSpan { optional sint64 value = 1; optional int32 scale = 2; }
        message Decimal { optional uint64 low = 1; optional uint32 high = 2; optional uint32 sign_scale = 3; }

        """;

    readonly StringBuilder text = new(Library);
    readonly HashSet<string> written = [];
    readonly int familyOffset;

    /// <param name="all">These become the fields 1, 2, 3 and so on of the message Everything.</param>
    /// <param name="familyOffset">Added to the field numbers of abstract base classes, so that their fields come after the subtype.</param>
    public Schema(IEnumerable<Type> all, int familyOffset = 0)
    {
        this.familyOffset = familyOffset;
        Write("Everything", all.Select((type, index) => $"optional {Name(type)} f{index + 1} = {index + 1};"));
    }

    public override string ToString() => text.ToString();

    /// The fields are enumerated only after the name is registered, so that a message can contain itself.
    void Write(string name, IEnumerable<string> fields)
    {
        if (!written.Add(name)) return;
        var lines = string.Join("\n  ", fields);
        text.AppendLine($"message {name} {{\n  {lines}\n}}");
    }

    string Name(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return "int32";
        if (Messages.IsMessage(type)) return MessageName(type);
        if (Messages.ElementType(type) is not null) return ListName(type);
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => "bool",
            TypeCode.SByte or TypeCode.Int16 or TypeCode.Int32 => "int32",
            TypeCode.Byte or TypeCode.UInt16 or TypeCode.UInt32 => "uint32",
            TypeCode.Int64 => "int64",
            TypeCode.UInt64 => "uint64",
            TypeCode.Single => "float",
            TypeCode.Double => "double",
            TypeCode.String => "string",
            TypeCode.Decimal => "Decimal",
            TypeCode.DateTime => "DateTime",
            _ when type == typeof(TimeSpan) => "TimeSpan",
            _ when type == typeof(byte[]) => "bytes",
            _ => throw new NotSupportedException($"{type} has no place in a message"),
        };
    }

    /// A subtype is written as a field of its base class.
    string MessageName(Type type)
    {
        if (Surrogate(type) is { } surrogate) return MessageName(surrogate);
        var root = Messages.Root(type);
        var name = Mangle(root);
        var offset = root.IsAbstract ? familyOffset : 0;
        Write(name, Messages.Subtypes(root)
            .Select(subtype => $"optional {SubtypeName(subtype)} s{subtype.Tag} = {subtype.Tag};")
            .Concat(Fields(Messages.Fields(root), offset)));
        return name;
    }

    string SubtypeName(ProtoIncludeAttribute subtype)
    {
        var name = Mangle(subtype.KnownType) + "_inside";
        Write(name, Fields(Messages.Fields(subtype.KnownType, inherited: subtype.Tag >= 100000)));
        return name;
    }

    IEnumerable<string> Fields(IEnumerable<(int Number, PropertyInfo Property)> fields, int offset = 0) =>
        fields.Select(field => Field(field.Number + offset, field.Property.Name, field.Property.PropertyType));

    string ListName(Type type)
    {
        var name = Mangle(type) + "_list";
        Write(name, [Field(1, "item", type)]);
        return name;
    }

    string Field(int number, string name, Type type)
    {
        if (Messages.ElementType(type) is not { } element) return $"optional {Name(type)} {name} = {number};";
        if (!element.IsGenericType || element.GetGenericTypeDefinition() != typeof(KeyValuePair<,>)) return $"repeated {Name(element)} {name} = {number};";
        var entry = Mangle(element);
        var pair = element.GetGenericArguments();
        Write(entry, [Field(1, "key", pair[0]), Field(2, "value", pair[1])]);
        return $"repeated {entry} {name} = {number};";
    }

    static Type? Surrogate(Type type) =>
        type.GetCustomAttributes(typeof(ProtoContractAttribute), inherit: false).Cast<ProtoContractAttribute>().Single().Surrogate;

    static string Mangle(Type type) => string.Concat(type.ToString().Select(letter => char.IsLetterOrDigit(letter) ? letter : '_'));
}
