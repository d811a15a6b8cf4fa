using System.Runtime.CompilerServices;
using System.Text;

namespace Hollyrest;

/// An SQL fragment, written as an interpolated string: `Sql isOver = $"end > 0 AND {now} > end"`. Interpolated fragments are inserted, and interpolated values
/// become bound parameters, which prevents SQL injection.
[InterpolatedStringHandler]
public sealed class Sql : IEquatable<Sql>
{
    readonly List<(string Before, object? Value)> bound;
    string end = "";

    public Sql(int literalLength, int formattedCount) => bound = new(formattedCount);

    public static Sql Empty => new(0, 0);

    public bool IsEmpty => bound.Count == 0 && end.Length == 0;

    /// The SQL text, with a numbered placeholder for each value.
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

    /// Quotes the name of a table or column.
    public static Sql Name(string name)
    {
        var quoted = Empty;
        quoted.AppendLiteral($"\"{name.Replace("\"", "\"\"")}\"");
        return quoted;
    }

    /// Joins the fragments, leaving out null and empty ones.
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
