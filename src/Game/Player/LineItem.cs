using System.Globalization;

namespace Tollmere.Transactions;

/// An amount of some commodity: its table, its id in there, and the count. Content writes it as {"t":1,"id":2,"c":500}.
public record struct LineItem(int t, int id, long c) : IComparable<LineItem>
{
    /// Parses the server's commodity key, such as "1_2". A key that hasn't exactly two parts gives the default; parts that aren't numbers throw.
    public LineItem(string key, long count) : this(0, 0, 0)
    {
        if (key.Split('_') is [var table, var number])
            (t, id, c) = (int.Parse(table, CultureInfo.InvariantCulture), int.Parse(number, CultureInfo.InvariantCulture), count);
    }

    public static LineItem Default => default;
    public readonly bool IsDefault => this == default;

    /// The server's commodity key, such as "1_2".
    public readonly string Key => $"{t}_{id}";

    public readonly bool IsSame(LineItem other) => t == other.t && id == other.id;

    public static LineItem operator +(LineItem a, LineItem b) => a with { c = a.c + b.c };
    public static LineItem operator -(LineItem a, LineItem b) => a with { c = a.c - b.c };

    public readonly int CompareTo(LineItem other) => (t, id).CompareTo((other.t, other.id));

    /// Returns JSON with single quotes, as settings write it, since double quotes would have to be escaped there.
    public override readonly string ToString() => $"{{'t':{t},'id': {id},'c': {c} }}";
}
