using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Kinloft.Common;

/// Turns loosely typed values, such as texts from a settings table, into the type that is wanted.
public static class TypeUtility
{
    public static T? ChangeType<T>(object? value) => (T?)ChangeType(value, typeof(T));

    public static object? ChangeType(object? value, Type targetType)
    {
        if (value is null) return null;

        try
        {
            return Change(value, targetType);
        }
        catch (Exception cause)
        {
            throw new InvalidCastException(
                $"Failed to convert value '{value}' of type '{value.GetType().FullName}' to type '{targetType.FullName}'.", cause);
        }
    }

    /// True for integer, floating-point and decimal types, and for their nullable forms.
    public static bool IsNumeric(Type type) =>
        Type.GetTypeCode(Nullable.GetUnderlyingType(type) ?? type) is >= TypeCode.SByte and <= TypeCode.Decimal && !type.IsEnum;

    public static bool IsNumeric(object value) => IsNumeric(value.GetType());

    public static bool IsSimpleType(Type type) => type.IsPrimitive
        || type == typeof(string) || type == typeof(TimeSpan) || type == typeof(DateTime) || type == typeof(decimal);

    public static Type? GetUnderlyingNullableType(Type type) => Nullable.GetUnderlyingType(type);

    public static Type[] GetGenericInterfaceArguments(Type type, Type openGenericInterface) =>
        type.GetInterfaces().FirstOrDefault(one => IsGenericType(one, openGenericInterface))?.GetGenericArguments() ?? [];

    public static bool IsGenericType(Type type, params Type[] requiredGenericTypes) =>
        type.IsGenericType && requiredGenericTypes.Contains(type.GetGenericTypeDefinition());

    public static bool IsOpenGeneric(Type type, Type openGenericType) => !openGenericType.IsGenericTypeDefinition
        ? throw new InvalidOperationException($"{openGenericType} must be an open generic type.")
        : type.GetInterfaces().Prepend(type).Any(one => IsGenericType(one, openGenericType));

    public static bool IsEnumerable(object value) => HasInterface(value.GetType(), typeof(IEnumerable<>));
    public static bool IsCollection(object value) => IsCollection(value.GetType());
    public static bool IsCollection(Type type) => HasInterface(type, typeof(ICollection<>));

    public static bool TryGetEnumerableItemType(object value, [NotNullWhen(true)] out Type? type) => TryGetItemType(value, typeof(IEnumerable<>), out type);
    public static bool TryGetCollectionItemType(object value, [NotNullWhen(true)] out Type? type) => TryGetItemType(value, typeof(ICollection<>), out type);

    /// Values of a dictionary, or elements of any other collection, without nulls.
    public static IEnumerable<object> GetCollectionValues(object? collection) =>
        ((collection as IDictionary)?.Values ?? collection as IEnumerable)?.Cast<object?>().OfType<object>() ?? [];

    public static object? CreateInstance(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type);

    /// The interface can be an open generic type.
    public static bool HasInterface(Type type, Type interfaceType) => !interfaceType.IsInterface
        ? throw new InvalidOperationException($"{interfaceType} is not an interface.")
        : type.GetInterfaces().Any(one => one == interfaceType || IsGenericType(one, interfaceType));

    static bool TryGetItemType(object value, Type openInterface, [NotNullWhen(true)] out Type? type) =>
        (type = GetGenericInterfaceArguments(value.GetType(), openInterface).FirstOrDefault()) is not null;

    static object? Change(object value, Type target)
    {
        if (target == typeof(string)) return Convert.ToString(value, CultureInfo.InvariantCulture);
        if (target.IsInstanceOfType(value)) return value;
        if (target.IsAssignableTo(typeof(ITypeUtilityConvertible))
            && Activator.CreateInstance(target) is ITypeUtilityConvertible converted && converted.TryDeserialize(value)) return converted;
        if (Nullable.GetUnderlyingType(target) is { } underlying) return value is "" ? null : ChangeType(value, underlying);

        if (value is string text)
        {
            if (target.IsDefined(typeof(TypeUtilityJsonConvertableAttribute), inherit: true)) return Json.Deserialize(text, target);
            if (target.IsEnum) return Enum.Parse(target, text);
            if (target == typeof(TimeSpan)) return TimeSpan.Parse(text, CultureInfo.InvariantCulture);
        }

        if (GenericArgument(value.GetType(), typeof(IDictionary<,>)) is not null && GenericArgument(target, typeof(IDictionary<,>)) is null)
            return Json.Deserialize(Json.SerializeToString(value, false), target);
        if (value is IEnumerable elements && GenericArgument(target, typeof(IEnumerable<>)) is { } elementType) return ChangeElements(elements, elementType);

        return Convert.ChangeType(value, target, CultureInfo.InvariantCulture);
    }

    static IList ChangeElements(IEnumerable elements, Type elementType)
    {
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(elementType))!;
        foreach (var element in elements) list.Add(ChangeType(element, elementType));
        return list;
    }

    static Type? GenericArgument(Type type, Type openInterface) =>
        (IsGenericType(type, openInterface) ? type.GetGenericArguments() : GetGenericInterfaceArguments(type, openInterface)).FirstOrDefault();

    static IJsonSerializer Json => CommonServiceFactory.GetService<IJsonSerializer>();
}

/// A type with its own conversion from loosely typed values. TypeUtility creates an instance and lets it read the value.
public interface ITypeUtilityConvertible
{
    bool TryDeserialize(object source);
}

/// Marks a type that TypeUtility converts from strings by parsing them as JSON.
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class TypeUtilityJsonConvertableAttribute : Attribute;
