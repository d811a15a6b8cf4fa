using System.Collections;
using System.Reflection;

namespace Kinloft.Common;

/// Compares two object graphs by what they hold.
public static class StructuralComparison
{
    public static bool AreEqual(object? a, object? b)
    {
        if (a is null || b is null) return a == b;
        if (a is string || a.GetType().IsPrimitive) return a.Equals(b);

        return a switch
        {
            IDictionary => AreDictionariesEqual(a, b),
            IEnumerable => AreCollectionsEqual(a, b),
            IComparable comparable => a.GetType() == b.GetType() && comparable.CompareTo(b) == 0,
            _ => AreObjectsEqual(a, b),
        };
    }

    /// A missing key counts as one without a value.
    public static bool AreDictionariesEqual(object a, object b) =>
        a is IDictionary left && b is IDictionary right && left.Count == right.Count
        && left.Keys.Cast<object>().All(key => AreEqual(left[key], right[key]));

    /// Compares the elements in their order, even those of sets, whose own properties don't tell them apart.
    public static bool AreCollectionsEqual(object a, object b) =>
        a is IEnumerable left && b is IEnumerable right
        && left.Cast<object?>().SequenceEqual(right.Cast<object?>(), EqualityComparer<object?>.Create(AreEqual));

    public static bool AreObjectsEqual(object a, object b)
    {
        const BindingFlags members = BindingFlags.Public | BindingFlags.Instance;
        var type = a.GetType();
        return type == b.GetType()
            && type.GetFields(members).All(field => AreEqual(field.GetValue(a), field.GetValue(b)))
            && type.GetProperties(members)
                .Where(property => property.CanRead && property.GetIndexParameters() is [])
                .All(property => AreEqual(property.GetValue(a), property.GetValue(b)));
    }
}
