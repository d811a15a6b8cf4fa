using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Reads cells of the content by index or column name. Non-numeric text in a numeric column is an error here, whereas the reader's own methods return 0 for it.
/// Get methods return 0, false or an empty text for an empty cell; Read methods throw.
public static class SqliteReaderExtensions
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

    public static bool HasColumn(this SqliteDataReader row, string column) =>
        Enumerable.Range(0, row.FieldCount).Any(at => row.GetName(at).Equals(column, StringComparison.OrdinalIgnoreCase));

    /// Parses a colour. An empty text gives white, an invalid one a transparent colour.
    public static Color ToColor(string? text) => string.IsNullOrEmpty(text) ? Color.White : Color.TryParseNameOrHex(text, out var color) ? color : default;
}
