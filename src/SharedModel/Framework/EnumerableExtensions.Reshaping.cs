using System.Diagnostics.CodeAnalysis;

namespace Kinloft.Common;

public static partial class EnumerableExtensions
{
    public static IReadOnlyCollection<T> AsCollection<T>(this IEnumerable<T> sequence) => sequence as IReadOnlyCollection<T> ?? [.. sequence];

    public static HashSet<T> ToSet<T>(this IEnumerable<T> sequence) => [.. sequence];

    public static IEnumerable<T> Flatten<T>(this IEnumerable<IEnumerable<T>> sequences) => sequences.SelectMany(static inner => inner);

    public static IEnumerable<T> Infinite<T>(this Func<int, T> generator)
    {
        for (var i = 0; ; i++) yield return generator(i);
    }

    public static IEnumerable<T> TakeAllButLast<T>(this IEnumerable<T> sequence) => sequence.SkipLast(1);

    public static IEnumerable<T> ZQTakeLast<T>(this IEnumerable<T> sequence, int count) => sequence.TakeLast(count);

    /// Evaluated lazily: each element is removed from the front of the list only when it is enumerated.
    public static IEnumerable<T> TakeOut<T>(this IList<T> list, int count)
    {
        for (; count > 0 && list.Count > 0; count--) yield return list.RemoveFirst();
    }

    public static (List<T> Fitting, List<T> Others) Split<T>(this IEnumerable<T> sequence, Func<T, bool> predicate)
    {
        (List<T> Fitting, List<T> Others) parts = ([], []);
        foreach (var element in sequence) (predicate(element) ? parts.Fitting : parts.Others).Add(element);
        return parts;
    }

    public static List<List<T>> Partition<T>(this IEnumerable<T> sequence, int partitionSize) => [.. sequence.PartitionEnum(partitionSize)];

    public static IEnumerable<List<T>> PartitionEnum<T>(this IEnumerable<T> sequence, int partitionSize) =>
        sequence.Chunk(partitionSize).Select(static part => part.ToList());

    /// Splits an array whose only element is a comma-separated list.
    [return: NotNullIfNotNull(nameof(array))]
    public static string[]? FixPotentialyPoorlyFormedArray(this string[]? array) =>
        array is [{ } only] && only.Contains(',') ? only.Split(',', StringSplitOptions.RemoveEmptyEntries) : array;
}
