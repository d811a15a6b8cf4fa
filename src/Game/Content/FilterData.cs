namespace Hollyrest;

/// A filter of the catalogue: its label and its SQL condition on items. Filters are equal when their conditions are.
public sealed class FilterData : IEquatable<FilterData>
{
    public string Name { get; init; } = "";
    public FilterType Type { get; init; }
    public int Id { get; init; }

    /// The content row or the garden slot from which the filter was created.
    public object? Source { get; init; }

    /// Mask of the categories to which the filter applies.
    public long CategoryMask { get; init; }
    public long Start { get; init; }
    public long End { get; init; }
    public bool Enabled { get; init; }

    public Sql Query { get; init; } = Sql.Empty;

    /// Whether only one filter of this type can be active at a time.
    public bool IsRadio => Type < FilterType.Trait;

    /// Key in `GameData.FilterDict`.
    public string Key => GetKey(Type, Id);
    public static string GetKey(FilterType type, int id) => $"{type}{id}";

    public bool Equals(FilterData? other) => other is not null && Query.Equals(other.Query);
    public override bool Equals(object? other) => Equals(other as FilterData);
    public override int GetHashCode() => Query.GetHashCode();
    public override string ToString() => Name;
}
