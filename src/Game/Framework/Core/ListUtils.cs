using System.Diagnostics.CodeAnalysis;

namespace Hollyrest;

/// List helpers. Those that accept null treat it like an empty list.
public static class ListUtils
{
    public static bool IsEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? list) => list is null or { Count: 0 };
    public static bool IsEmpty<T>(this (T?, T?) pair) where T : class => pair is (null, null);
    public static bool HasNullValues<T>(this (T?, T?) pair) where T : class => pair.Item1 is null || pair.Item2 is null;
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this T[]? array) => array is null or { Length: 0 };

    public static T? First<T>(this List<T>? list, T? fallback) => list.IsEmpty() ? fallback : list[0];
    public static T? Last<T>(List<T>? list) => list.IsEmpty() ? default : list[^1];
    public static T? Get<T>(this List<T>? list, int index) => list is not null && index >= 0 && index < list.Count ? list[index] : default;

    public static bool TryGet<T>(this List<T>? list, Predicate<T> condition, [NotNullWhen(true)] out T? value)
    {
        value = list is null ? default : list.Find(condition);
        return value is not null;
    }

    public static T? PopFirst<T>(this List<T>? list) => Pop(list, 0);
    public static T? PopLast<T>(this List<T>? list) => Pop(list, (list?.Count ?? 0) - 1);

    static T? Pop<T>(List<T>? list, int index)
    {
        if (list.IsEmpty()) return default;
        var popped = list[index];
        list.RemoveAt(index);
        return popped;
    }

    public static List<T> RemoveNull<T>(this List<T> list)
    {
        list.RemoveAll(static item => item is null);
        return list;
    }

    public static void RemoveRange<T>(this List<T>? list, int start)
    {
        if (list is not null && start < list.Count) list.RemoveRange(start, list.Count - start);
    }

    public static void Split<T>(this List<T>? list, Predicate<T> predicate, out List<T> trueList, out List<T> falseList)
    {
        (trueList, falseList) = ([], []);
        foreach (var item in list ?? []) (predicate(item) ? trueList : falseList).Add(item);
    }

    /// Splits the list into runs of elements that equal the value. Every other element ends a run, so a run may be empty.
    public static List<List<T>> Split<T>(this List<T>? list, T value)
    {
        if (list.IsEmpty()) return [];
        List<List<T>> runs = [[]];
        foreach (var item in list)
            if (EqualityComparer<T>.Default.Equals(item, value)) runs[^1].Add(item);
            else runs.Add([]);
        return runs;
    }

    /// Stable sort: equal elements keep their order, unlike with List.Sort.
    public static List<T> InsertionSort<T>(this List<T> list, Comparison<T> comparison)
    {
        for (int k = 1; k < list.Count; k++)
            for (int j = k; j > 0 && comparison(list[j - 1], list[j]) > 0; j--)
                (list[j - 1], list[j]) = (list[j], list[j - 1]);
        return list;
    }

    public static void Shuffle<T>(this List<T> list) => Random.Shared.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));

    public static int SelectRandom(this List<int>? list) => list.IsEmpty() ? 0 : list[Random.Shared.Next(list.Count)];
}
