using Microsoft.Data.Sqlite;

namespace Hollyrest.Backend.Storage;

public static class RowExtensions
{
    public static string? TextOrNull(this SqliteDataReader row, int column) => row.IsDBNull(column) ? null : row.GetString(column);

    public static DateTime? TimeOrNull(this SqliteDataReader row, int column) => row.IsDBNull(column) ? null : row.GetDateTime(column);
}
