using System.Globalization;

namespace Kinloft.Common;

public static partial class ObjectExtensions
{
    /// The value as a <typeparamref name="T"/>; the type's default when the key is missing.
    public static T? Get<T>(this IReadOnlyDictionary<string, string> dictionary, string key) =>
        dictionary.TryGetValue(key, out var value) ? TypeUtility.ChangeType<T>(value) : default;

    /// The value as a <typeparamref name="T"/>, whatever it was stored as.
    public static T? Get<T>(this IReadOnlyDictionary<string, object?> dictionary, string key, T? defaultValue = default) =>
        dictionary.TryGetValue(key, out var value) ? TypeUtility.ChangeType<T>(value) : defaultValue;

    public static TValue GetOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, Func<TKey, TValue> creator) =>
        dictionary.TryGetValue(key, out var value) ? value : dictionary[key] = creator(key);

    public static TValue AddOrUpdate<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, Func<TValue, TValue> update, TValue initialValue) =>
        dictionary[key] = dictionary.TryGetValue(key, out var old) ? update(old) : initialValue;

    /// Parses the value as an integer and passes it to the action. Returns false if there is no integer, or if the action throws.
    public static bool TryConvertValue(this IReadOnlyDictionary<string, string> dictionary, string key, Action<int> action)
    {
        if (!dictionary.TryGetValue(key, out var text) || !int.TryParse(text, CultureInfo.InvariantCulture, out var number)) return false;
        try
        {
            action(number);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    public static T ThrowIfNullOrNotDefined<T>(this T? value, string paramName) where T : struct, Enum =>
        value is not { } given ? throw new ArgumentNullException(paramName)
        : Enum.IsDefined(given) ? given
        : throw new ArgumentException($"value {given} is not a valid enumeration of type: {typeof(T).Name}", paramName);

    public static string? ToJson(object? data) =>
        data is null ? null : CommonServiceFactory.GetService<IJsonSerializer>().SerializeToString(data, false);

    /// "a, b, and c"
    public static string GramaticalJoin(this IReadOnlyList<string> words) => words switch
    {
        [] => "",
        [var word] => word,
        [var first, var second] => $"{first} and {second}",
        _ => $"{string.Join(", ", words.SkipLast(1))}, and {words[^1]}",
    };

    public static T? PickRandom<T>(this IReadOnlyList<T>? list, Random? random = null) =>
        list.IsNullOrEmpty() ? default : list[random.OrShared().Next(0, list.Count)];

    public static T? PickRandomWeighted<T>(this IEnumerable<T> sequence, Func<T, int> weightOf, Random? random = null) =>
        sequence.Select(item => (item, weightOf(item))).ToList().PickRandomWeighted(random);

    /// Draws a single random number. If the total weight is 0, all items have the same chance.
    public static T? PickRandomWeighted<T>(this IReadOnlyList<(T Item, int Weight)> pairs, Random? random = null)
    {
        var total = pairs.Sum(pair => pair.Weight);
        if (total < 1) return pairs.PickRandom(random).Item;

        var draw = random.OrShared().Next(0, total);
        return pairs.First(pair => (draw -= pair.Weight) < 0).Item;
    }

    public static T RemoveRandom<T>(this IList<T> list, int? seed = null)
    {
        var index = (seed is null ? null : new Random(seed.Value)).OrShared().Next(0, list.Count);
        var item = list[index];
        list.RemoveAt(index);
        return item;
    }

    public static List<T>? Shuffle<T>(this IEnumerable<T>? sequence, IRandom? random = null)
    {
        if (sequence is null) return null;
        var list = sequence.ToList();
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = (random?.Random).OrShared().Next(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }

        return list;
    }

    public static bool NextBool(this Random random, int trueWeightingPercentage) => random.NextDouble() < trueWeightingPercentage / 100.0;

    internal static Random OrShared(this Random? random) => random
        ?? (CommonServiceFactory.ServiceRegistered<IRandom>() ? CommonServiceFactory.GetService<IRandom>().Random : Random.Shared);
}
