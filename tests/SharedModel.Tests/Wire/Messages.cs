using System.Collections;
using System.Reflection;
using Kinloft.Common;
using ProtoBuf;

namespace SharedModel.Tests.Wire;

/// Finds all types of messages and creates samples of them.
static class Messages
{
    const int Deepest = 3;

    public static IReadOnlyList<Type> All { get; } =
    [
        .. typeof(Response).Assembly.GetTypes().Where(IsMessage).Select(Close).Where(CanBeRead),
        typeof(Response<List<StringResponse>>),
    ];

    public static bool IsMessage(Type type) => type.IsClass && type.IsDefined(typeof(ProtoContractAttribute), inherit: false);

    /// Properties of a message that are serialised, in the order of their field numbers.
    public static IEnumerable<(int Number, PropertyInfo Property)> Fields(Type type, bool inherited = true) =>
        from property in type.GetProperties()
        where inherited || property.DeclaringType == type
        let member = property.GetCustomAttribute<ProtoMemberAttribute>()
        where member is not null
        orderby member.Tag
        select (member.Tag, property);

    public static IEnumerable<ProtoIncludeAttribute> Subtypes(Type type) =>
        type.GetCustomAttributes<ProtoIncludeAttribute>(inherit: false).OrderBy(subtype => subtype.Tag);

    /// Base class that a subtype is serialised as. Other types are returned unchanged.
    public static Type Root(Type type)
    {
        for (var root = type.BaseType; root is not null; root = root.BaseType)
            if (Subtypes(root).Any(subtype => subtype.KnownType == type)) return root;
        return type;
    }

    public static Type? ElementType(Type type) =>
        type == typeof(string) || type == typeof(byte[]) ? null
        : type.GetInterfaces().Append(type)
            .FirstOrDefault(one => one.IsGenericType && one.GetGenericTypeDefinition() == typeof(IEnumerable<>))
            ?.GetGenericArguments()[0];

    /// Nothing in a sample is null, zero or empty, so whatever gets lost shows.
    public static object Sample(Type type) => Fill(type, 0)!;

    /// Whether the type can be deserialised. Some types are only ever written, and have no constructor without parameters.
    static bool CanBeRead(Type type) =>
        !type.IsAbstract && type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    static Type Close(Type type) =>
        type.IsGenericTypeDefinition ? type.MakeGenericType([.. type.GetGenericArguments().Select(Argument)]) : type;

    /// Type argument for a generic message: the first type that meets its constraint.
    static Type Argument(Type parameter) => parameter.GetGenericParameterConstraints() switch
    {
        [{ IsInterface: true } contract, ..] => contract.Assembly.GetTypes().First(type => IsMessage(type) && type.IsAssignableTo(contract)),
        [var constraint, ..] => constraint,
        [] => typeof(StringResponse),
    };

    static object? Fill(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "text";
        if (type == typeof(byte[])) return new byte[] { 1, 200 };
        if (type == typeof(DateTime)) return new DateTime(2024, 1, 2, 10, 30, 0);
        if (type == typeof(TimeSpan)) return TimeSpan.FromMinutes(90);
        if (type.IsEnum) return Enum.ToObject(type, 1);
        if (type.IsPrimitive || type == typeof(decimal)) return Convert.ChangeType(1, type);
        if (ElementType(type) is { } element) return FillCollection(type, element, depth);
        return depth > Deepest ? null : FillMessage(type, depth);
    }

    static object? FillCollection(Type type, Type element, int depth)
    {
        if (element.IsGenericType && element.GetGenericTypeDefinition() == typeof(KeyValuePair<,>))
        {
            var map = (IDictionary)Activator.CreateInstance(type)!;
            if (element.GetGenericArguments() is [var keys, var values] && Fill(values, depth + 1) is { } value) map.Add(Fill(keys, depth)!, value);
            return map;
        }
        var filled = Fill(element, depth + 1);
        var items = Array.CreateInstance(element, filled is null ? 0 : 1);
        if (filled is not null) items.SetValue(filled, 0);
        return type.IsAssignableFrom(items.GetType()) ? items : Activator.CreateInstance(type, items);
    }

    static object FillMessage(Type type, int depth)
    {
        if (type.IsAbstract) type = Subtype(type);
        var message = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var (_, property) in Fields(type))
            if (property.CanWrite) property.SetValue(message, Fill(property.PropertyType, depth + 1));
        return message;
    }

    /// A subtype, preferably one with fields of its own.
    static Type Subtype(Type type)
    {
        var family = type;
        while (!Subtypes(family).Any()) family = family.BaseType!;
        return Subtypes(family).Select(subtype => subtype.KnownType).Where(subtype => subtype.IsAssignableTo(type))
            .MaxBy(subtype => Fields(subtype, inherited: false).Any())!;
    }
}
