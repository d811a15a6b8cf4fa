namespace Kinloft.Common;

/// A list of lists has no form on the wire; it travels as a map from position to list.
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
