using System.Diagnostics.CodeAnalysis;

namespace Kinloft.Common;

/// Makes other sequences of them.
public static partial class EnumerableExtensions
{
    public static IReadOnlyCollection<T> AsCollection<T>(this IEnumerable<T> sequence) => sequence as IReadOnlyCollection<T> ?? [.. sequence];

    public static HashSet<T> ToSet<T>(this IEnumerable<T> sequence) => [.. sequence];

    public static IEnumerable<T> Flatten<T>(this IEnumerable<IEnumerable<T>> sequences) => sequences.SelectMany(static inner => inner);

    /// It never ends.
    public static IEnumerable<T> Infinite<T>(this Func<int, T> generator)
    {
        for (var i = 0; ; i++) yield return generator(i);
    }

    public static IEnumerable<T> TakeAllButLast<T>(this IEnumerable<T> sequence) => sequence.SkipLast(1);

    public static IEnumerable<T> ZQTakeLast<T>(this IEnumerable<T> sequence, int count) => sequence.TakeLast(count);

    /// Each element leaves the front of the list as it is handed out.
    public static IEnumerable<T> TakeOut<T>(this IList<T> list, int count)
    {
        for (; count > 0 && list.Count > 0; count--) yield return list.RemoveFirst();
    }

    /// Those that fit, and the others.
    public static (List<T> Fitting, List<T> Others) Split<T>(this IEnumerable<T> sequence, Func<T, bool> predicate)
    {
        (List<T> Fitting, List<T> Others) parts = ([], []);
        foreach (var element in sequence) (predicate(element) ? parts.Fitting : parts.Others).Add(element);
        return parts;
    }

    public static List<List<T>> Partition<T>(this IEnumerable<T> sequence, int partitionSize) => [.. sequence.PartitionEnum(partitionSize)];

    public static IEnumerable<List<T>> PartitionEnum<T>(this IEnumerable<T> sequence, int partitionSize) =>
        sequence.Chunk(partitionSize).Select(static part => part.ToList());

    /// Several texts may have arrived as one, with commas between them.
    [return: NotNullIfNotNull(nameof(array))]
    public static string[]? FixPotentialyPoorlyFormedArray(this string[]? array) =>
        array is [{ } only] && only.Contains(',') ? only.Split(',', StringSplitOptions.RemoveEmptyEntries) : array;
}
