using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Stage;

/// Reads values of any type from the text of an attribute.
static class Values
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.IgnoreCase | BindingFlags.FlattenHierarchy;

    static readonly ConcurrentDictionary<Type, Type?> elements = [];

    /// Fails with a FormatException that says what would have been right.
    public static object? Read(string text, Type type, Func<Type, string, object?>? find = null)
    {
        if (type == typeof(string)) return text;
        if (Nullable.GetUnderlyingType(type) is { } inner) return text is "" or "none" ? null : Read(text, inner, find);
        if (ElementOf(type) is { } element)
        {
            // A name from the style sheet may stand for several items, unless an asset has that name.
            bool isSpelled = element == typeof(string) || element.IsEnum;
            var parts = Split(text).SelectMany(part =>
                isSpelled || FindAsset(part, element, find) is not null ? [part] : Split(Styles.ReplaceValueNames(part)));
            return Gather(type, parts.Select(part => Read(part, element, find)));
        }

        if (type.IsEnum) return ReadEnum(text, type);
        // Assets come before the style sheet, since one may have the name of a colour.
        if (FindAsset(text, type, find) is { } asset) return asset;
        text = Styles.ReplaceValueNames(text);
        if (type == typeof(bool)) return text.ToLowerInvariant() switch
        {
            "true" or "yes" or "on" => true,
            "false" or "no" or "off" => false,
            _ => throw new FormatException($"\"{text}\" is neither \"true\" nor \"false\"."),
        };
        if (type.IsPrimitive || type == typeof(decimal)) return ReadNumber(text, type);
        if (type == typeof(Vector2)) return ReadVector(text, 2).AsVector2();
        if (type == typeof(Vector3)) return ReadVector(text, 3).AsVector3();
        if (type == typeof(Vector4)) return ReadVector(text, 4);
        if (type == typeof(Quaternion)) return Angles.ToRotation(ReadVector(text, 3).AsVector3());
        if (type == typeof(Rect)) return ReadVector(text, 4) is var area ? new Rect(area.X, area.Y, area.Z, area.W) : default;
        return ReadObject(text, type, find ?? Templates.Find);
    }

    static string[] Split(string text) => text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    static object? FindAsset(string text, Type type, Func<Type, string, object?>? find) => type.IsValueType ? null : (find ?? Templates.Find)(type, text);

    public static Type? ElementOf(Type type) => elements.GetOrAdd(type, static type =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GenericTypeArguments is [var element] && typeof(List<>).MakeGenericType(element).IsAssignableTo(type) ? element
        : null);

    /// An array or list of the given type with these values in it.
    public static object Gather(Type type, IEnumerable<object?> values)
    {
        var element = ElementOf(type)!;
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        foreach (object? value in values) list.Add(value);
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    static object ReadEnum(string text, Type type)
    {
        string[] words = text.Split([' ', ',', '|'], StringSplitOptions.RemoveEmptyEntries);
        foreach (string word in words)
            if (!Enum.TryParse(type, word, ignoreCase: true, out _))
                throw new FormatException($"There is no {type.Name} \"{word}\": there are {string.Join(", ", Enum.GetNames(type))}.");
        return Enum.Parse(type, string.Join(',', words), ignoreCase: true);
    }

    static object ReadNumber(string text, Type type)
    {
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            throw new FormatException($"\"{text}\" is no {(type == typeof(float) || type == typeof(double) ? "number" : type.Name)}.");
        }
    }

    /// One number counts for all axes.
    public static Vector4 ReadVector(string text, int count)
    {
        float[] numbers = [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => (float)ReadNumber(part, typeof(float)))];
        if (numbers.Length == 1) numbers = [.. Enumerable.Repeat(numbers[0], count)];
        if (numbers.Length != count) throw new FormatException($"\"{text}\" should be {count} numbers.");
        return new(numbers[0], numbers[1], count > 2 ? numbers[2] : 0, count > 3 ? numbers[3] : 0);
    }

    /// By name, as an asset or one of the type's own constants, or by the type's Parse.
    static object? ReadObject(string text, Type type, Func<Type, string, object?> find)
    {
        if (text is "" or "none" && !type.IsValueType) return null;
        if (find(type, text) is { } asset) return asset;
        if (type.GetField(text, Statics) is { } field && field.FieldType.IsAssignableTo(type)) return field.GetValue(null);
        if (type.GetProperty(text, Statics) is { } property && property.PropertyType.IsAssignableTo(type)) return property.GetValue(null);
        if (type.GetMethod("Parse", Statics, [typeof(string)]) is not { } parse)
            throw new FormatException($"There is no {type.Name} \"{text}\".{Spelling.Hint(text, type.GetFields(Statics).Select(one => one.Name))}");
        try { return parse.Invoke(null, [text]); }
        catch (TargetInvocationException exception) { throw new FormatException(exception.InnerException!.Message + Spelling.Hint(text, Styles.Names)); }
    }
}
