namespace Kinloft.Common;

public static partial class EnumerableExtensions
{
    public static bool None<T>(this IEnumerable<T> sequence) => !sequence.Any();
    public static bool None<T>(this IEnumerable<T> sequence, Func<T, bool> predicate) => !sequence.Any(predicate);

    public static bool In<T>(this T value, params IEnumerable<T> sequence) => sequence.Contains(value);

    public static bool IsArrayEqual<T>(this T[]? array, T[]? other) => array is null || other is null ? array == other : array.SequenceEqual(other);

    public static bool IsSubsetOf<T>(this IEnumerable<T> smallerSet, IEnumerable<T> largerSet) => !smallerSet.Except(largerSet).Any();

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T, int> action)
    {
        foreach (var (index, element) in sequence.Index()) action(element, index);
    }

    public static void Each<T>(this IEnumerable<T> sequence, Action<T, int> action) => sequence.ForEach(action);

    public static T? Get<T>(this IReadOnlyList<T> list, int index, T? defaultValue) => index < list.Count ? list[index] : defaultValue;

    public static T GetOrLast<T>(this IReadOnlyList<T> list, int index) => list[Math.Min(index, list.Count - 1)];

    public static T RemoveFirst<T>(this IList<T> list)
    {
        var first = list[0];
        list.RemoveAt(0);
        return first;
    }

    /// The latest date, ignoring nulls; null if there is none.
    public static DateTime? SafeMax<T>(this IReadOnlyCollection<T> collection, Func<T, DateTime?> selector) => collection.Max(selector);
}
