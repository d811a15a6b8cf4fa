using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A row that fills itself from where the reader stands.
public interface IFromSql
{
    void FromSQL(SqliteDataReader reader);
}
