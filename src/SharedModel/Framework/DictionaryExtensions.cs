using System.Diagnostics.CodeAnalysis;

namespace Kinloft.Common;

public static class DictionaryExtensions
{
    public static void Set<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue value) => dictionary[key] = value;

    public static TValue GetOrInitialize<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key) where TValue : new() =>
        dictionary.GetOrAdd(key, static _ => new());

    /// Copies the other entries into this dictionary, replacing values of the same key. Returns this dictionary.
    public static IDictionary<TKey, TValue> Merge<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary, IEnumerable<KeyValuePair<TKey, TValue>> other, bool mergeNulls)
    {
        foreach (var (key, value) in other)
            if (mergeNulls || value is not null) dictionary[key] = value;
        return dictionary;
    }

    /// Returns whether the value was added.
    public static bool AddIfNotNull<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, [NotNullWhen(true)] TValue? value)
    {
        if (value is null) return false;
        dictionary.Add(key, value);
        return true;
    }

    public static void IncrementValue<TKey>(this IDictionary<TKey, int> counts, TKey key, int amount = 1) =>
        counts.AddOrUpdate(key, old => unchecked(old + amount), amount);

    public static Dictionary<TValue, TKey> Invert<TKey, TValue>(this IEnumerable<KeyValuePair<TKey, TValue>> dictionary) where TValue : notnull =>
        dictionary.ToDictionary(static pair => pair.Value, static pair => pair.Key);

    /// The first element with a key decides on its value.
    public static Dictionary<TKey, TValue> ToDistinctDictionary<T, TKey, TValue>(this IEnumerable<T> sequence, Func<T, TKey> keyOf, Func<T, TValue> valueOf)
        where TKey : notnull => sequence.DistinctBy(keyOf).ToDictionary(keyOf, valueOf);

    /// Values with the same key are added up.
    public static Dictionary<TKey, TValue> Collect<T, TKey, TValue>(
        this IEnumerable<T> sequence, Func<T, TKey> keyOf, Func<T, TValue> valueOf, Func<TValue, TValue, TValue> add) where TKey : notnull
    {
        Dictionary<TKey, TValue> collected = [];
        foreach (var element in sequence)
        {
            var value = valueOf(element);
            collected.AddOrUpdate(keyOf(element), old => add(old, value), value);
        }

        return collected;
    }

    public static Dictionary<TKey, int> Collect<T, TKey>(this IEnumerable<T> sequence, Func<T, TKey> keyOf, Func<T, int> valueOf) where TKey : notnull =>
        sequence.Collect(keyOf, valueOf, static (old, value) => old + value);

    public static Dictionary<TKey, long> Collect<T, TKey>(this IEnumerable<T> sequence, Func<T, TKey> keyOf, Func<T, long> valueOf) where TKey : notnull =>
        sequence.Collect(keyOf, valueOf, static (old, value) => old + value);
}
