using Microsoft.Data.Sqlite;
using Tollmere.SQL;

namespace Hollyrest;

/// Reads one table of the game's content, in the player's language where there is a database of translations.
/// In filters and sorts, A stands for the table. A table in memory can be written, too.
public sealed partial class SqlTable<T> where T : class, IFromSql, new()
{
    /// The language that the content itself is written in.
    const string OwnLanguage = "enUS";
    const string Translations = "locDB";
    const int ManyStreams = 10;

    readonly Statements statements;
    readonly List<SqlStream<T>> openStreams = [];
    readonly Sql name;
    readonly string byId, localizedById;
    readonly Func<SqlTable<T>> openTwin;

    /// The last piece of work that goes on beside the frames, and the table that it reads.
    Task aside = Task.CompletedTask;
    SqlTable<T>? twin;

    public SqlTable(
        string dbName, string tableName, List<string>? columns = null, List<string>? localizedColumns = null, string? language = null, bool inMemory = false)
    {
        (DBName, Table, Language, InMemory, name) = (dbName, tableName, language, inMemory, Sql.Name(tableName));
        openTwin = () => new(dbName, tableName, columns, localizedColumns, language);
        Connection = new(ConnectionString);
        statements = new(Connection);
        try
        {
            Connection.Open();
            var names = columns.IsEmpty() ? GetColumnNames() : Checked(columns);
            Columns = names.Count == 0 ? $"*" : Sql.Join(",", names.Select(Sql.Name));
            if (language != OwnLanguage && !localizedColumns.IsEmpty()) LocalizedColumns = Localize(names, localizedColumns);
        }
        catch (Exception exception)
        {
            Connection.Dispose();
            Log.LogException(exception, $"unable to load {tableName} from {dbName}");
            throw;
        }
        byId = SqlUtils.SelectFrom($"{name} A WHERE A.id = {0} LIMIT 1", Columns).Text;
        localizedById = $"{Selection} WHERE A.id = ?1 LIMIT 1";
    }

    public SqlTable(string table) : this("gamedata.sqlite", table) { }

    public SqliteConnection Connection { get; }
    public string Table { get; }
    public string DBName { get; }
    public string? Language { get; }
    public bool InMemory { get; }
    public string ConnectionString => SqlUtils.GetConnectionString(DBName, InMemory);

    public Sql Columns { get; }

    /// The same columns, each translated where it can be; null where the table isn't.
    public Sql? LocalizedColumns { get; }
    public bool IsLocalized => LocalizedColumns is not null;

    /// The column that texts are looked up in.
    public string StringIndexer { get; set; } = "name";

    Sql Selection => IsLocalized
        ? SqlUtils.SelectFrom($"{name} A LEFT JOIN {Sql.Name(Translations)}.{name} Loc USING (id)", LocalizedColumns!)
        : SqlUtils.SelectFrom($"{name} A", Columns);

    /// Makes another database readable under a name.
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

    /// Reads beside the frames, over a connection of its own: for what would hold one up. One piece of work after the other.
    public Task<TResult> Aside<TResult>(Func<SqlTable<T>, TResult> read)
    {
        var result = aside.ContinueWith(_ => read(twin ??= openTwin()), TaskScheduler.Default);
        aside = result;
        return result;
    }

    public void Close()
    {
        foreach (var stream in openStreams) stream.Close();
        Connection.Dispose();
        // What is read beside the frames ends first: its file may go next.
        aside.ContinueWith(_ => twin?.Close(), TaskScheduler.Default).Wait();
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

    /// What the language hasn't translated stays as the content has it.
    Sql? Localize(List<string> columns, List<string> localizedColumns)
    {
        Attach(GetLocDBPath(), Translations);
        var translated = GetColumnNames(Translations).Intersect(localizedColumns).ToHashSet();
        return translated.Count == 0 ? null : Sql.Join(",", columns.Select(column => Translated(Sql.Name(column), translated.Contains(column))));
    }

    static Sql Translated(Sql column, bool isTranslated) => isTranslated ? (Sql)$"COALESCE(Loc.{column}, A.{column}) AS {column}" : $"A.{column} AS {column}";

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
