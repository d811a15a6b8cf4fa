using System.Diagnostics.CodeAnalysis;

namespace Kinloft.Common;

public static partial class EnumerableExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? sequence) => sequence is null || !sequence.Any();

    /// The only element that fits. The default when several do.
    public static T? GetIfSingle<T>(this IEnumerable<T> collection, Func<T, bool>? condition = null) =>
        collection.Where(condition ?? (_ => true)).Take(2).ToList() is [var only] ? only : default;

    /// The last element if the index is beyond the end.
    public static T? GetValueOrLast<T>(this IReadOnlyList<T>? list, int index) => list is null or [] ? default : list[Math.Min(index, list.Count - 1)];

    /// The first eligible element for each key, followed by the distinct ineligible elements whatever their keys.
    public static IEnumerable<T> DeDuplicate<T, TKey>(this IReadOnlyCollection<T> sequence, Func<T, TKey> keySelector, Func<T, bool> eligibility) =>
        sequence.Where(eligibility).DistinctBy(keySelector).Union(sequence.Where(element => !eligibility(element)));

    /// The last dictionary that has a key decides on its value.
    public static Dictionary<TKey, TValue> MergeDicts<TKey, TValue>(this IEnumerable<IReadOnlyDictionary<TKey, TValue>> dictionaries)
        where TKey : notnull
    {
        Dictionary<TKey, TValue> merged = [];
        foreach (var (key, value) in dictionaries.SelectMany(one => one)) merged[key] = value;
        return merged;
    }

    /// Ignores null and blank strings. Returns whether the value was added.
    public static bool AddNonEmpty<T>(this ISet<T> set, T? value) =>
        value is not null && !(value is string text && string.IsNullOrWhiteSpace(text)) && set.Add(value);

    public static bool AddNonEmptyFirstElement<T>(this ISet<T> set, IEnumerable<T>? other) =>
        !other.IsNullOrEmpty() && set.AddNonEmpty(other.First());

    /// Splits the sequence into consecutive parts, each filled up to the maximum total size.
    public static List<List<T>> Partition<T>(
        this IEnumerable<T> sequence, int maximumPartitionSize, Func<T, int> sizeOf, bool ignoreOversizedElement)
    {
        List<List<T>> partitions = [];
        var room = 0;

        foreach (var element in sequence)
        {
            var size = sizeOf(element);
            if (size > maximumPartitionSize)
            {
                if (ignoreOversizedElement) continue;
                throw new ArgumentOutOfRangeException(nameof(sequence), "An element in the source list exceeds the maximum partition size");
            }

            if (partitions is [] || size > room)
            {
                partitions.Add([]);
                room = maximumPartitionSize;
            }

            partitions[^1].Add(element);
            room -= size;
        }

        return partitions;
    }

    /// All non-empty combinations of elements, the smallest first.
    public static IEnumerable<IEnumerable<T>> Combinations<T>(this IReadOnlyList<T> list) =>
        Enumerable.Range(1, list.Count).SelectMany(length => list.Combinations(length));

    public static IEnumerable<IEnumerable<T>> Combinations<T>(this IEnumerable<T> sequence, int length) =>
        length < 1 ? [] :
        length == 1 ? sequence.Select(element => (T[])[element]) :
        sequence.Index().SelectMany(first =>
            sequence.Skip(first.Index + 1).Combinations(length - 1).Select(rest => rest.Prepend(first.Item)));

    public static T PickRandomWeighted<T>(this IEnumerable<(T Item, double Weight)> pairs, Random random)
    {
        var all = pairs.ToList();
        var total = all.Sum(pair => pair.Weight);
        if (total <= 0) throw new InvalidOperationException("Total weight must be greater than 0.0");

        var target = total * random.NextDouble();
        var end = 0.0;
        foreach (var (item, weight) in all)
            if ((end += weight) > target) return item;
        return all[^1].Item;
    }

    /// Never the same item twice, so there may be fewer than asked for.
    public static List<T> PickRandomWeightedMultiple<T>(this IEnumerable<(T Item, double Weight)> pairs, int count, Random random)
    {
        List<T> picked = [];
        for (var left = pairs.ToList(); picked.Count < count && left.Count > 0;)
        {
            var item = left.PickRandomWeighted(random);
            picked.Add(item);
            left.RemoveAll(pair => EqualityComparer<T>.Default.Equals(pair.Item, item));
        }

        return picked;
    }

    /// Weighted random choice in a single pass (reservoir sampling). Elements without a positive weight are ignored.
    public static bool TryRandom<T>(this IEnumerable<T> source, Func<T, int>? weightOf, Random? random, [MaybeNullWhen(false)] out T value)
    {
        ArgumentNullException.ThrowIfNull(source);
        value = default;
        var total = 0;

        foreach (var element in source)
        {
            var weight = weightOf?.Invoke(element) ?? 1;
            if (weight <= 0) continue;

            var first = total == 0;
            total = checked(total + weight);
            if (first || random.OrShared().Next(total) < weight) value = element;
        }

        return total > 0;
    }

    public static T Random<T>(this IEnumerable<T> source, Func<T, int>? weightOf = null, Random? random = null) =>
        source.TryRandom(weightOf, random, out var value)
            ? value
            : throw new ArgumentException("source contains no elements having weight > 0.", nameof(source));

    public static T? RandomOrDefault<T>(this IEnumerable<T> source, Func<T, int>? weightOf = null, Random? random = null) =>
        source.TryRandom(weightOf, random, out var value) ? value : default;

    /// A random choice that keeps the order.
    public static IEnumerable<T> TakeRandom<T>(this IEnumerable<T> sequence, int count)
    {
        var list = sequence as IReadOnlyList<T> ?? [.. sequence];
        var random = default(Random).OrShared();

        for (var i = 0; i < list.Count && count > 0; i++)
        {
            if (random.NextDouble() > (float)count / (list.Count - i)) continue;
            yield return list[i];
            count--;
        }
    }
}
