namespace Hollyrest;

/// One way to narrow the catalogue: what the player reads, and the condition on the items. Filters are equal when their conditions are.
public sealed class FilterData : IEquatable<FilterData>
{
    public string Name { get; init; } = "";
    public FilterType Type { get; init; }
    public int Id { get; init; }

    /// Where it comes from: a row of the catalogue, or a place in a garden.
    public object? Source { get; init; }

    /// The categories, as a mask, in which it makes sense.
    public long CategoryMask { get; init; }
    public long Start { get; init; }
    public long End { get; init; }
    public bool Enabled { get; init; }

    public Sql Query { get; init; } = Sql.Empty;

    /// Of its kind there is one at a time.
    public bool IsRadio => Type < FilterType.Trait;

    /// Under which the catalogue keeps it, and rules name it.
    public string Key => $"{Type}{Id}";

    public bool Equals(FilterData? other) => other is not null && Query.Equals(other.Query);
    public override bool Equals(object? other) => Equals(other as FilterData);
    public override int GetHashCode() => Query.GetHashCode();
    public override string ToString() => Name;
}
