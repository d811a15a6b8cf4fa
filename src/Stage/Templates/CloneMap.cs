using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Stage;

/// Maps the objects of a scene tree to their copies while the tree is cloned.
sealed class CloneMap
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, bool> sceneReferenceCache = [];

    static readonly Func<object, object> clone = typeof(object)
        .GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    readonly Dictionary<SceneObject, SceneObject> copies = [];
    Dictionary<object, object>? records;

    public void Add(SceneObject original, SceneObject copy) => copies.Add(original, copy);

    /// The value for the copy: references into the tree lead to the copied objects, lists and records with such references are cloned, and everything else is
    /// shared.
    public object? MapToCopy(object? value) => value switch
    {
        null or string => value,
        SceneObject item => copies.GetValueOrDefault(item, item),
        Rectangle rectangle => copies.TryGetValue(rectangle.Object, out var twin) ? twin.Rectangle : rectangle,
        Component { Object: { } item } component => copies.TryGetValue(item, out var twin) ? FindCopy(component, twin) : component,
        _ when !Holds(value.GetType()) => value,
        _ => Duplicate(value),
    };

    /// Clones each record only once, since records may refer to each other in a circle.
    object Duplicate(object value)
    {
        records ??= new(ReferenceEqualityComparer.Instance);
        if (records.TryGetValue(value, out object? known)) return known;
        object copy = records[value] = clone(value);
        if (copy is Array array) MapItems(array);
        else MapFields(copy);
        return copy;
    }

    /// Null for a component that was destroyed meanwhile.
    static Component? FindCopy(Component component, SceneObject twin)
    {
        for (int i = 0; i < component.Object.Components.Count; i++)
            if (component.Object.Components[i] == component) return twin.Components[i];
        return null;
    }

    void MapItems(Array copy)
    {
        if (copy.Rank > 1) return;
        for (int i = 0; i < copy.Length; i++) copy.SetValue(MapToCopy(copy.GetValue(i)), i);
    }

    void MapFields(object copy)
    {
        foreach (var field in Fields(copy.GetType()))
            if (Holds(field.FieldType)) field.SetValue(copy, MapToCopy(field.GetValue(copy)));
    }

    /// Whether a member of this type can be copied as it is.
    public static bool CanCopyAsIs(Type type) => !Holds(type);

    /// Whether values of a type can refer to parts of a scene tree. Delegates, disposable objects and most types of the runtime don't count, since they can't
    /// be cloned field by field.
    static bool Holds(Type type)
    {
        if (sceneReferenceCache.TryGetValue(type, out bool holds)) return holds;
        sceneReferenceCache[type] = false; // ends the recursion for a type that contains itself
        return sceneReferenceCache[type] = Looks(type);
    }

    static bool Looks(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string)) return false;
        if (type.IsAssignableTo(typeof(IHasSceneObject)) || type == typeof(object)) return true;
        if (Values.ElementOf(type) is { } element) return Holds(element);
        if (type.IsAssignableTo(typeof(Delegate)) || type.IsAssignableTo(typeof(IDisposable))) return false;
        bool isOfSystem = type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true;
        if (isOfSystem) return Nullable.GetUnderlyingType(type) is { } inner && Holds(inner);
        if (type.IsInterface) return true;
        return Fields(type).Any(field => Holds(field.FieldType));
    }

    static IEnumerable<FieldInfo> Fields(Type? type)
    {
        for (; type is not null && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(Own)) yield return field;
    }
}
