using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A row that reads its fields from the current row of the reader.
public interface IFromSql
{
    void FromSQL(SqliteDataReader reader);
}
