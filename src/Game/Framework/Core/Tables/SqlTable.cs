using Microsoft.Data.Sqlite;
using Tollmere.SQL;

namespace Hollyrest.Framework.Core.Tables;

/// Reads one table of the game's content, in the player's language where there is a database of translations.
/// In filters and sorts, A stands for the table. A table in memory can be written, too.
public sealed class SqlTable<T> where T : class, IFromSql, new()
{
    /// The language that the content itself is written in.
    const string OwnLanguage = "enUS";
    const string Translations = "locDB";
    const int ManyStreams = 10;

    readonly Statements statements;
    readonly List<SqlStream<T>> openStreams = [];
    readonly Sql name;
    readonly string byId, localizedById;

    public SqlTable(string dbName, string tableName, List<string>? columns = null, List<string>? localizedColumns = null, string? language = null, bool inMemory = false)
    {
        (DBName, Table, Language, InMemory, name) = (dbName, tableName, language, inMemory, Sql.Name(tableName));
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
            Log.LogException(exception, $"{tableName} in {dbName} can't be read");
            throw;
        }
        byId = SqlUtils.SelectFrom($"{name} A WHERE A.id = {0} LIMIT 1", Columns).Text;
        localizedById = $"{Selection} WHERE A.id = ?1 LIMIT 1";
    }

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

    // ---- single rows ----

    public T? this[int id] => GetLocalized(id);
    public T? this[string key] => Get(key);

    /// As the content has it, without a translation.
    public T? Get(int id)
    {
        if (id <= 0) return null;
        var row = First(byId, id);
        if (row is null) Log.LogError($"could not find item with id {id}", Log.Channel.Release);
        return row;
    }

    public T? GetLocalized(int id) => !IsLocalized ? Get(id) : id > 0 ? First(localizedById, id) : null;

    public T? Get(string? s) =>
        string.IsNullOrEmpty(s) ? null : First(SqlUtils.SelectFrom($"{name} A WHERE A.{Sql.Name(StringIndexer)} = {s} LIMIT 1", Columns).Text, s);

    /// A row for each id, null where there is none.
    public List<T?> Get(List<int>? ids) => [.. (ids ?? []).Select(GetLocalized)];

    // ---- lists ----

    /// The rows that pass every filter, the one for all listings included.
    public List<T> SELECT(IEnumerable<Sql?>? filters, IEnumerable<Sql?>? sorts = null, int limit = 0, int offset = 0) =>
        SELECT(WithBase(filters), SqlUtils.CombineSorts(sorts), limit, offset);

    /// Without a filter, the one for all listings holds.
    public List<T> SELECT(Sql? filter, Sql? sort = null, int limit = 0, int offset = 0)
    {
        var stream = GetSelectStream(filter ?? SqlUtils.BaseFilter, sort, limit, offset);
        try { return stream.GetAll(); }
        finally { CloseStream(stream); }
    }

    /// The rows of several queries, one after another.
    public SqlStream<T> SELECT(Sql[] queries, int limit, int offset) => GetStream(SqlUtils.UnionSelectQueries(queries, Columns, limit, offset));

    public List<T> GetAll() => SELECT((Sql?)null);

    public SqlStream<T> GetSelectStream(Sql? filter, Sql? sort = null, int limit = 0, int offset = 0) => GetStream(GetQuery(Selection, filter, sort, limit, offset));

    /// A query that fails is reported and has no rows. Close it with CloseStream.
    public SqlStream<T> GetStream(Sql query)
    {
        var stream = new SqlStream<T>(statements, query.Text, query.Values);
        openStreams.Add(stream);
        if (openStreams.Count > ManyStreams) Log.LogError($"stream count: {openStreams.Count}", Log.Channel.Release);
        try { stream.Open(); }
        catch (SqliteException exception) { Output.Exception(exception, $"{Table} {exception.Message}: {query}"); }
        return stream;
    }

    public void CloseStream(SqlStream<T>? stream)
    {
        if (stream is not null && openStreams.Remove(stream)) stream.Close();
    }

    public List<T> Query(Sql query)
    {
        try
        {
            using var stream = new SqlStream<T>(statements, query.Text, query.Values);
            return stream.Open().GetAll();
        }
        catch
        {
            Output.Error($"{ConnectionString}>{Table}: {query}");
            throw;
        }
    }

    public int Count => GetCount((Sql?)null);
    public int GetCount(IEnumerable<Sql?>? filters) => GetCount(WithBase(filters));

    public int GetCount(Sql? filter)
    {
        Sql query = $"SELECT COUNT(*) FROM {name} A{SqlUtils.Where(filter)}";
        try { return Convert.ToInt32(Run(query, static command => command.ExecuteScalar())); }
        catch
        {
            Output.Error(query.Text);
            throw;
        }
    }

    // ---- queries to put together ----

    public static Sql GetQuery(Sql select, Sql? filter, Sql? sort, int limit = 0, int offset = 0) =>
        $"{select}{SqlUtils.Where(filter)}{SqlUtils.OrderBy(sort)}{SqlUtils.Limit(limit)}{SqlUtils.Offset(limit, offset)}";

    /// The rows that another table, B in filters and sorts, has too.
    public Sql GetInnerJoinQuery(Sql joinTargetName, IEnumerable<Sql?>? filters, IEnumerable<Sql?>? sorts) =>
        GetQuery(SqlUtils.SelectFrom($"{name} A INNER JOIN {joinTargetName} B ON A.id = B.id", Columns), WithBase(filters), SqlUtils.CombineSorts(sorts));

    /// All rows of another table, B in filters and sorts, with what this one knows of them.
    public Sql GetLeftJoinQuery(Sql joinTargetName, IEnumerable<Sql?>? filters, IEnumerable<Sql?>? sorts, Sql columns) =>
        GetQuery(SqlUtils.SelectFrom($"{joinTargetName} B LEFT JOIN {name} A ON A.id = B.id", columns), WithBase(filters), SqlUtils.CombineSorts(sorts));

    static Sql WithBase(IEnumerable<Sql?>? filters) => SqlUtils.CombineFiltersWithAND([.. filters ?? [], SqlUtils.BaseFilter]);

    // ---- tables in memory ----

    public void CreateTable(string table, Sql rows) => Execute($"CREATE TABLE {Sql.Name(table)} {rows}");

    public void Update(string column, IReadOnlyDictionary<int, object?> values) =>
        Update([column], values.ToDictionary(static one => one.Key, static one => (object?[])[one.Value]));

    /// Adds rows, or changes those with the same id. All of them or, when one fails, none.
    public void Update(IReadOnlyList<string> columns, IReadOnlyDictionary<int, object?[]> values)
    {
        try
        {
            if (!InMemory) throw new InvalidOperationException("Should not use Insert with disk tables");
            var names = columns.Select(Sql.Name).ToList();
            var changes = Sql.Join(", ", names.Select(static column => (Sql)$"{column} = excluded.{column}"));
            Execute($"SAVEPOINT rows");
            try
            {
                foreach (var (id, row) in values)
                    Execute($"INSERT INTO {name} (id, {Sql.Join(", ", names)}) VALUES ({id}, {Sql.Join(", ", row.Select(static value => (Sql)$"{value}"))}) ON CONFLICT(id) DO UPDATE SET {changes}");
            }
            catch
            {
                Execute($"ROLLBACK TO rows");
                throw;
            }
            finally { Execute($"RELEASE rows"); }
        }
        catch (Exception exception) { Output.Exception(exception); }
    }

    /// Makes another database readable under a name.
    public void Attach(string attachedDataPath, string databaseName) => Execute($"ATTACH {new Uri(attachedDataPath).AbsoluteUri + "?mode=ro"} AS {databaseName}");

    public void Detach(string databaseName)
    {
        if (IsAttached(databaseName)) Execute($"DETACH {databaseName}");
    }

    public bool IsAttached(string databaseName) => Run($"SELECT 1 FROM pragma_database_list WHERE name = {databaseName}", static command => command.ExecuteScalar()) is not null;

    public void Execute(Sql sql) => Run(sql, static command => command.ExecuteNonQuery());

    // ---- the database ----

    public List<string> GetColumnNames() => GetColumnNames("main");

    public void PrintVersion() => Output.Info(Connection.ServerVersion);

    public void Close()
    {
        foreach (var stream in openStreams) stream.Close();
        Connection.Dispose();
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
        columns.Except(GetColumnNames()).ToList() is { Count: > 0 } unknown ? throw new InvalidDataException($"{Table} has no {string.Join(", ", unknown)}.") : columns;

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

    T? First(string query, object value)
    {
        using var stream = new SqlStream<T>(statements, query, value);
        return stream.Open().GetNext();
    }

    TResult Run<TResult>(Sql query, Func<SqliteCommand, TResult> run)
    {
        var command = statements.Take(query.Text, query.Values);
        try { return run(command); }
        finally { statements.Return(command); }
    }
}
