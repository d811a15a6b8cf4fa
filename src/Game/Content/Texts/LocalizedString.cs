using Microsoft.Data.Sqlite;

namespace Hollyrest;

public sealed class LocalizedString : IFromSql
{
    public string? Value { get; private set; }

    public void FromSQL(SqliteDataReader reader) => Value = reader.IsDBNull(0) ? null : reader.GetString(0);
}
