namespace Kinloft.Common;

/// Converts nested lists to maps from index to list and back, because Protocol Buffers have no nested lists.
public static class ProtobufSurrogateExtensions
{
    public static Dictionary<int, List<T>>? ToListDictionary<T>(this List<List<T>>? lists) =>
        lists is null or [] ? null : lists.Index().ToDictionary(one => one.Index, one => one.Item);

    public static List<List<T>>? ToNestedList<T>(this Dictionary<int, List<T>>? lists)
    {
        if (lists is null or { Count: 0 }) return null;
        var nested = new List<T>[lists.Count];
        foreach (var (position, list) in lists) nested[position] = list;
        return [.. nested];
    }
}
