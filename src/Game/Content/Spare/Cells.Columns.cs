using Microsoft.Data.Sqlite;

namespace Hollyrest;

// For tables that may lack one.
public static partial class Cells
{
    public static bool HasColumn(this SqliteDataReader row, string column) =>
        Enumerable.Range(0, row.FieldCount).Any(at => row.GetName(at).Equals(column, StringComparison.OrdinalIgnoreCase));
}
