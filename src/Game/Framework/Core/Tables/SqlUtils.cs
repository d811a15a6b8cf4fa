using Microsoft.Data.Sqlite;

namespace Tollmere.SQL;

/// Puts statements together. Whatever is missing or empty leaves no trace in them.
public static class SqlUtils
{
    /// What every listing of content asks besides its own filters: that a row is enabled and meant for this environment.
    public static Sql? BaseFilter { get; set; }

    public static Sql CombineSorts(IEnumerable<Sql?>? sorts) => Sql.Join(", ", sorts);
    public static Sql CombineFiltersWithAND(params IEnumerable<Sql?>? filters) => Sql.Join(" AND ", filters);
    public static Sql CombineFiltersWithOR(IEnumerable<Sql?>? filters) => Sql.Join(" OR ", filters) is { IsEmpty: false } any ? $"({any})" : Sql.Empty;

    /// The rows of one query after those of another, each in its own order.
    public static Sql UnionSelectQueries(IEnumerable<Sql> queries, Sql columns, int limit = 0, int offset = 0) =>
        $"{Sql.Join("\nUNION ALL\n", queries.Select(query => SelectFrom($"\n({query})", columns)))}{Limit(limit)}{Offset(limit, offset)}";

    public static Sql SelectFrom(Sql s, Sql columns) => $"SELECT {columns} FROM {s}";
    public static Sql Select(Sql columns) => $"SELECT {columns} ";
    public static Sql From(Sql table) => $"FROM {table} ";
    public static Sql Where(Sql? s) => s is { IsEmpty: false } ? $" WHERE {s}" : Sql.Empty;
    public static Sql OrderBy(Sql? s) => s is { IsEmpty: false } ? $" ORDER BY {s}" : Sql.Empty;
    public static Sql Limit(int i) => i > 0 ? $" LIMIT {i}" : Sql.Empty;

    /// Follows the limit, and brings one along where there is none: SQLite asks for it.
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

    /// A file that came with the game, or else one of the downloaded. They are only read.
    /// Written as an address, so that the files attached later can be opened that way too.
    public static string GetConnectionString(string dbName, bool inMemory = false)
    {
        if (inMemory) return "Data Source=file::memory:;Pooling=False";
        string shipped = Path.Combine(Folders.Resources, dbName);
        string file = File.Exists(shipped) ? shipped : Path.Combine(Folders.Data, dbName);
        // A file that is replaced must not be held by a connection that waits to be used again.
        return new SqliteConnectionStringBuilder { DataSource = new Uri(file).AbsoluteUri, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString();
    }
}
