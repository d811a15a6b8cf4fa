using System.Runtime.CompilerServices;
using System.Text;

namespace Hollyrest;

/// A piece of SQL, written as an interpolated text: `Sql isOver = $"end > 0 AND {now} > end"`.
/// What stands in its braces is another piece, or a value that is bound and never becomes part of the statement.
[InterpolatedStringHandler]
public sealed class Sql : IEquatable<Sql>
{
    readonly List<(string Before, object? Value)> bound;
    string end = "";

    public Sql(int literalLength, int formattedCount) => bound = new(formattedCount);

    public static Sql Empty => new(0, 0);

    public bool IsEmpty => bound.Count == 0 && end.Length == 0;

    /// With a numbered place for each value.
    public string Text
    {
        get
        {
            if (bound.Count == 0) return end;
            var text = new StringBuilder();
            for (int i = 0; i < bound.Count; i++) text.Append(bound[i].Before).Append('?').Append(i + 1);
            return text.Append(end).ToString();
        }
    }

    public object?[] Values => [.. bound.Select(static one => one.Value)];

    /// A table's or column's name.
    public static Sql Name(string name)
    {
        var quoted = Empty;
        quoted.AppendLiteral($"\"{name.Replace("\"", "\"\"")}\"");
        return quoted;
    }

    /// Leaves out what is missing or empty.
    public static Sql Join(string separator, IEnumerable<Sql?>? pieces)
    {
        var joined = Empty;
        foreach (var piece in pieces ?? [])
        {
            if (piece is null or { IsEmpty: true }) continue;
            if (!joined.IsEmpty) joined.AppendLiteral(separator);
            joined.AppendFormatted(piece);
        }
        return joined;
    }

    public void AppendLiteral(string text) => end += text;

    public void AppendFormatted(Sql? piece)
    {
        if (piece is null) return;
        foreach (var (before, value) in piece.bound)
        {
            AppendLiteral(before);
            Bind(value);
        }
        AppendLiteral(piece.end);
    }

    /// Ids are bound one by one, with commas between them: <c>id IN ({ids})</c>.
    public void AppendFormatted<T>(T value)
    {
        if (value is IEnumerable<int> ids) AppendFormatted(Join(",", ids.Select(static id => (Sql)$"{id}")));
        else Bind(value);
    }

    void Bind(object? value)
    {
        bound.Add((end, value));
        end = "";
    }

    public bool Equals(Sql? other) => other is not null && end == other.end && bound.SequenceEqual(other.bound);
    public override bool Equals(object? other) => Equals(other as Sql);
    public override int GetHashCode() => HashCode.Combine(end, bound.Count);
    public override string ToString() => Text;
}
