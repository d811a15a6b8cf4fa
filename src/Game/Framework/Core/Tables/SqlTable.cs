using Microsoft.Data.Sqlite;
using Tollmere.SQL;

namespace Hollyrest;

/// A table of the content database, translated into the player's language where possible. Filters and sorts refer to the table as A; only in-memory tables can
/// be written.
public sealed partial class SqlTable<T> where T : class, IFromSql, new()
{
    /// The language that the content itself is written in.
    const string SourceLanguage = "enUS";
    const string Translations = "locDB";
    const int MaxOpenStreams = 10;

    readonly Statements statements;
    readonly List<SqlStream<T>> openStreams = [];
    readonly Sql name;
    readonly string queryById, localizedQueryById;
    readonly Func<SqlTable<T>> openBackgroundTable;

    /// The latest background query, and the table with a connection of its own that runs such queries.
    Task backgroundQuery = Task.CompletedTask;
    SqlTable<T>? backgroundTable;

    public SqlTable(
        string dbName, string tableName, List<string>? columns = null, List<string>? localizedColumns = null, string? language = null, bool inMemory = false)
    {
        (DBName, Table, Language, InMemory, name) = (dbName, tableName, language, inMemory, Sql.Name(tableName));
        openBackgroundTable = () => new(dbName, tableName, columns, localizedColumns, language);
        Connection = new(ConnectionString);
        statements = new(Connection);
        try
        {
            Connection.Open();
            var names = columns.IsEmpty() ? GetColumnNames() : Checked(columns);
            Columns = names.Count == 0 ? $"*" : Sql.Join(",", names.Select(Sql.Name));
            if (language != SourceLanguage && !localizedColumns.IsEmpty()) LocalizedColumns = Localize(names, localizedColumns);
        }
        catch (Exception exception)
        {
            Connection.Dispose();
            Log.LogException(exception, $"unable to load {tableName} from {dbName}");
            throw;
        }
        queryById = SqlUtils.SelectFrom($"{name} A WHERE A.id = {0} LIMIT 1", Columns).Text;
        localizedQueryById = $"{Selection} WHERE A.id = ?1 LIMIT 1";
    }

    public SqlTable(string table) : this("gamedata.sqlite", table) { }

    public SqliteConnection Connection { get; }
    public string Table { get; }
    public string DBName { get; }
    public string? Language { get; }
    public bool InMemory { get; }
    public string ConnectionString => SqlUtils.GetConnectionString(DBName, InMemory);

    public Sql Columns { get; }

    /// The same columns with translations where there are any; null if the table isn't localised.
    public Sql? LocalizedColumns { get; }
    public bool IsLocalized => LocalizedColumns is not null;

    /// The column that Get(string) searches.
    public string StringIndexer { get; set; } = "name";

    Sql Selection => IsLocalized
        ? SqlUtils.SelectFrom($"{name} A LEFT JOIN {Sql.Name(Translations)}.{name} Loc USING (id)", LocalizedColumns!)
        : SqlUtils.SelectFrom($"{name} A", Columns);

    /// Attaches another database, read-only, under the given name.
    public void Attach(string attachedDataPath, string databaseName)
    {
        string address = new Uri(attachedDataPath).AbsoluteUri + "?mode=ro";
        Execute($"ATTACH {address} AS {databaseName}");
    }

    public void Detach(string databaseName)
    {
        if (IsAttached(databaseName)) Execute($"DETACH {databaseName}");
    }

    public bool IsAttached(string databaseName) =>
        Run($"SELECT 1 FROM pragma_database_list WHERE name = {databaseName}", static command => command.ExecuteScalar()) is not null;

    public void Execute(Sql sql) => Run(sql, static command => command.ExecuteNonQuery());

    public List<string> GetColumnNames() => GetColumnNames("main");

    public void PrintVersion() => Output.Info(Connection.ServerVersion);

    /// Runs a slow query on a background thread and a separate connection, so that it doesn't block a frame. Queries run one after the other.
    public Task<TResult> QueryInBackground<TResult>(Func<SqlTable<T>, TResult> read)
    {
        var result = backgroundQuery.ContinueWith(_ => read(backgroundTable ??= openBackgroundTable()), TaskScheduler.Default);
        backgroundQuery = result;
        return result;
    }

    public void Close()
    {
        foreach (var stream in openStreams) stream.Close();
        Connection.Dispose();
        // Waits for background queries, since the caller may delete the database file next.
        backgroundQuery.ContinueWith(_ => backgroundTable?.Close(), TaskScheduler.Default).Wait();
    }

    public override string ToString() => $"Table: {Table}\nConnection: {ConnectionString}";

    List<string> GetColumnNames(string database)
    {
        using var command = Statements.Prepare(Connection, "SELECT name FROM pragma_table_info(?1, ?2)", Table, database);
        using var reader = command.ExecuteReader();
        var names = new List<string>();
        while (reader.Read()) names.Add(reader.GetString(0));
        return names.Count > 0 || InMemory || database != "main" ? names : throw new InvalidDataException($"There is no table {Table}.");
    }

    List<string> Checked(List<string> columns) =>
        columns.Except(GetColumnNames()).ToList() is { Count: > 0 } unknown
            ? throw new InvalidDataException($"{Table} has no {string.Join(", ", unknown)}.")
            : columns;

    /// Builds the column list with translations. Where there is none, the content's own text is used.
    Sql? Localize(List<string> columns, List<string> localizedColumns)
    {
        Attach(GetLocDBPath(), Translations);
        var translated = GetColumnNames(Translations).Intersect(localizedColumns).ToHashSet();
        return translated.Count == 0 ? null : Sql.Join(",", columns.Select(column => GetTranslatedColumn(Sql.Name(column), translated.Contains(column))));
    }

    static Sql GetTranslatedColumn(Sql column, bool isTranslated) =>
        isTranslated ? (Sql)$"COALESCE(Loc.{column}, A.{column}) AS {column}" : $"A.{column} AS {column}";

    string GetLocDBPath()
    {
        if (string.IsNullOrEmpty(Language)) Output.Error($"{Table} Language not set");
        return Path.Combine(Folders.Data, DBName.Replace("_lite", "_" + Language));
    }

    TResult Run<TResult>(Sql query, Func<SqliteCommand, TResult> run) => Run(query.Text, query.Values, run);

    TResult Run<TResult>(string text, object?[] values, Func<SqliteCommand, TResult> run)
    {
        var command = statements.Take(text, values);
        try { return run(command); }
        finally { statements.Return(command); }
    }
}
