using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Cells of content, by their place or by the name of their column. One that is empty reads as 0, false or an empty text.
/// Read takes none for an answer: with it an empty cell is an error. So is a word in a number's place, which the reader's own methods take for 0.
public static class Cells
{
    public static int ReadInt(this SqliteDataReader row, int column) => (int)row.ReadLong(column);

    public static long ReadLong(this SqliteDataReader row, int column) =>
        row.GetFieldType(column) == typeof(string) ? long.Parse(row.GetString(column), CultureInfo.InvariantCulture) : row.GetInt64(column);

    public static float ReadNumber(this SqliteDataReader row, int column) =>
        row.GetFieldType(column) == typeof(string) ? float.Parse(row.GetString(column), CultureInfo.InvariantCulture) : row.GetFloat(column);

    public static int GetInt(this SqliteDataReader row, int column) => row.IsDBNull(column) ? 0 : row.ReadInt(column);
    public static int GetInt(this SqliteDataReader row, string column) => row.GetInt(row.GetOrdinal(column));

    public static long GetLong(this SqliteDataReader row, int column) => row.IsDBNull(column) ? 0 : row.ReadLong(column);
    public static long GetLong(this SqliteDataReader row, string column) => row.GetLong(row.GetOrdinal(column));

    public static float GetNumber(this SqliteDataReader row, string column) => row.GetOrdinal(column) is var at && row.IsDBNull(at) ? 0 : row.ReadNumber(at);

    /// A number, or the word true or false.
    public static bool GetBool(this SqliteDataReader row, int column) => row.GetValue(column) switch
    {
        DBNull => false,
        string text => bool.Parse(text),
        var number => Convert.ToBoolean(number, CultureInfo.InvariantCulture),
    };

    public static bool GetBool(this SqliteDataReader row, string column) => row.GetBool(row.GetOrdinal(column));

    public static string GetText(this SqliteDataReader row, int column) => row.GetOptionalText(column) ?? "";
    public static string GetText(this SqliteDataReader row, string column) => row.GetOptionalText(column) ?? "";

    public static string? GetOptionalText(this SqliteDataReader row, int column) => row.IsDBNull(column) ? null : row.GetString(column);
    public static string? GetOptionalText(this SqliteDataReader row, string column) => row.GetOptionalText(row.GetOrdinal(column));

    /// For tables that may lack one.
    public static bool HasColumn(this SqliteDataReader row, string column) =>
        Enumerable.Range(0, row.FieldCount).Any(at => row.GetName(at).Equals(column, StringComparison.OrdinalIgnoreCase));

    /// White where there is no colour, and nothing at all for what is none.
    public static Color ToColor(string? text) => string.IsNullOrEmpty(text) ? Color.White : Color.TryRead(text, out var color) ? color : default;
}
