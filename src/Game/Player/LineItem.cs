using System.Globalization;

namespace Tollmere.Transactions;

/// So much of something: the table it stands in, its id there, and the count. Content writes it as {"t":1,"id":2,"c":500}.
public record struct LineItem(int t, int id, long c) : IComparable<LineItem>
{
    /// From the name that the server has for a thing, such as "1_2". Any other form gives nothing.
    public LineItem(string key, long count) : this(0, 0, 0)
    {
        if (key.Split('_') is [var table, var number])
            (t, id, c) = (int.Parse(table, CultureInfo.InvariantCulture), int.Parse(number, CultureInfo.InvariantCulture), count);
    }

    public static LineItem Default => default;
    public readonly bool IsDefault => this == default;

    /// The server's name for the thing.
    public readonly string Key => $"{t}_{id}";

    /// The same thing, however much of it.
    public readonly bool IsSame(LineItem other) => t == other.t && id == other.id;

    public static LineItem operator +(LineItem a, LineItem b) => a with { c = a.c + b.c };
    public static LineItem operator -(LineItem a, LineItem b) => a with { c = a.c - b.c };

    public readonly int CompareTo(LineItem other) => (t, id).CompareTo((other.t, other.id));

    /// As settings write it, where quotes would be in the way.
    public override readonly string ToString() => $"{{'t':{t},'id': {id},'c': {c} }}";
}
