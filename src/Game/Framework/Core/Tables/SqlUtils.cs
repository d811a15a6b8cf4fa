using Microsoft.Data.Sqlite;

namespace Tollmere.SQL;

/// Builds SQL statements from fragments. Null and empty parts are left out.
public static class SqlUtils
{
    /// Default filter for listings of content: a row has to be enabled and meant for the current environment.
    public static Sql? BaseFilter { get; set; }

    public static Sql CombineSorts(IEnumerable<Sql?>? sorts) => Sql.Join(", ", sorts);
    public static Sql CombineFiltersWithAND(params IEnumerable<Sql?>? filters) => Sql.Join(" AND ", filters);
    public static Sql CombineFiltersWithOR(IEnumerable<Sql?>? filters) => Sql.Join(" OR ", filters) is { IsEmpty: false } any ? $"({any})" : Sql.Empty;

    /// Combines the rows of several queries (UNION ALL), each in its own order.
    public static Sql UnionSelectQueries(IEnumerable<Sql> queries, Sql columns, int limit = 0, int offset = 0) =>
        $"{Sql.Join("\nUNION ALL\n", queries.Select(query => SelectFrom($"\n({query})", columns)))}{Limit(limit)}{Offset(limit, offset)}";

    public static Sql SelectFrom(Sql s, Sql columns) => $"SELECT {columns} FROM {s}";
    public static Sql Select(Sql columns) => $"SELECT {columns} ";
    public static Sql From(Sql table) => $"FROM {table} ";
    public static Sql Where(Sql? s) => s is { IsEmpty: false } ? $" WHERE {s}" : Sql.Empty;
    public static Sql OrderBy(Sql? s) => s is { IsEmpty: false } ? $" ORDER BY {s}" : Sql.Empty;
    public static Sql Limit(int i) => i > 0 ? $" LIMIT {i}" : Sql.Empty;

    /// The OFFSET clause. SQLite requires a LIMIT before it, so one is added if there is none.
    public static Sql Offset(int limit, int offset) => offset > 0 ? $"{(limit > 0 ? Sql.Empty : $" LIMIT -1")} OFFSET {offset}" : Sql.Empty;

    public static bool TableExists(string dbName, string tableName)
    {
        string connectionString = GetConnectionString(dbName);
        try
        {
            using var connection = new SqliteConnection(connectionString);
            connection.Open();
            using var command = Statements.Prepare(connection, "SELECT 1 FROM sqlite_master WHERE type = 'table' AND name = ?1", tableName);
            return command.ExecuteScalar() is not null;
        }
        catch (SqliteException)
        {
            Output.Error($"{connectionString}>{tableName}");
            throw;
        }
    }

    /// Connection string for a database that was shipped with the game, or else for a downloaded one; read-only. The file is given as a URI, which also allows
    /// URIs in ATTACH.
    public static string GetConnectionString(string dbName, bool inMemory = false)
    {
        if (inMemory) return "Data Source=file::memory:;Pooling=False";
        string shipped = Path.Combine(Folders.Resources, dbName);
        string file = File.Exists(shipped) ? shipped : Path.Combine(Folders.Data, dbName);
        // No connection pooling: a pooled connection would keep the file open while it is being replaced.
        return new SqliteConnectionStringBuilder { DataSource = new Uri(file).AbsoluteUri, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString();
    }
}
