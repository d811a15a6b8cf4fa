using Microsoft.Data.Sqlite;
using Tollmere.SQL;

namespace Hollyrest;

/// Queries for single rows, lists of rows, and joins.
public sealed partial class SqlTable<T>
{
    public T? this[int id] => GetLocalized(id);
    public T? this[string key] => Get(key);

    /// The untranslated row. Logs an error if a positive id has none.
    public T? Get(int id)
    {
        if (id <= 0) return null;
        var row = First(queryById, id);
        if (row is null) Log.LogError($"could not find item with id {id}", Log.Channel.Release);
        return row;
    }

    /// Like Get(int), but a missing row isn't an error.
    public T? Find(int id) => First(queryById, id);

    public T? GetLocalized(int id) => !IsLocalized ? Get(id) : id > 0 ? First(localizedQueryById, id) : null;

    public T? Get(string? s) =>
        string.IsNullOrEmpty(s) ? null : First(SqlUtils.SelectFrom($"{name} A WHERE A.{Sql.Name(StringIndexer)} = {s} LIMIT 1", Columns).Text, s);

    /// A row for each id, null where there is none.
    public List<T?> Get(List<int>? ids) => [.. (ids ?? []).Select(GetLocalized)];

    /// The rows that pass all filters and SqlUtils.BaseFilter.
    public List<T> SELECT(IEnumerable<Sql?>? filters, IEnumerable<Sql?>? sorts = null, int limit = 0, int offset = 0) =>
        SELECT(WithBaseFilter(filters), SqlUtils.CombineSorts(sorts), limit, offset);

    /// The rows that pass the filter. SqlUtils.BaseFilter applies only if filter is null.
    public List<T> SELECT(Sql? filter, Sql? sort = null, int limit = 0, int offset = 0)
    {
        var stream = GetSelectStream(filter ?? SqlUtils.BaseFilter, sort, limit, offset);
        try { return stream.GetAll(); }
        catch (SqliteException exception)
        {
            Output.Exception(exception, $"{Table} is damaged: {exception.Message}");
            return [];
        }
        finally { CloseStream(stream); }
    }

    /// The rows of several queries, one after another.
    public SqlStream<T> SELECT(Sql[] queries, int limit, int offset) => GetStream(SqlUtils.UnionSelectQueries(queries, Columns, limit, offset));

    public List<T> GetAll() => SELECT((Sql?)null);

    /// Like GetAll, but throws if the table is damaged.
    public List<T> ReadAll() => Query(GetQuery(Selection, SqlUtils.BaseFilter, null));

    public SqlStream<T> GetSelectStream(Sql? filter, Sql? sort = null, int limit = 0, int offset = 0) =>
        GetStream(GetQuery(Selection, filter, sort, limit, offset));

    /// Starts a query, which has to be closed with CloseStream. A query that fails is logged and has no rows.
    public SqlStream<T> GetStream(Sql query)
    {
        var stream = new SqlStream<T>(statements, query.Text, query.Values);
        openStreams.Add(stream);
        if (openStreams.Count > MaxOpenStreams) Log.LogError($"stream count: {openStreams.Count}", Log.Channel.Release);
        try { stream.Open(); }
        catch (SqliteException exception) { Output.Exception(exception, $"{Table} {exception.Message}: {query}"); }
        return stream;
    }

    public void CloseStream(SqlStream<T>? stream)
    {
        if (stream is not null && openStreams.Remove(stream)) stream.Close();
    }

    public List<T> Query(Sql query) => Read(query.Text, query.Values, static rows => rows.GetAll());

    public int Count => GetCount((Sql?)null);
    public int GetCount(IEnumerable<Sql?>? filters) => GetCount(WithBaseFilter(filters));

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

    public static Sql GetQuery(Sql select, Sql? filter, Sql? sort, int limit = 0, int offset = 0) =>
        $"{select}{SqlUtils.Where(filter)}{SqlUtils.OrderBy(sort)}{SqlUtils.Limit(limit)}{SqlUtils.Offset(limit, offset)}";

    /// Query for the rows that both tables have. Filters and sorts refer to this table as A and to the other as B.
    public Sql GetInnerJoinQuery(Sql joinTargetName, IEnumerable<Sql?>? filters, IEnumerable<Sql?>? sorts) =>
        GetQuery(SqlUtils.SelectFrom($"{name} A INNER JOIN {joinTargetName} B ON A.id = B.id", Columns), WithBaseFilter(filters), SqlUtils.CombineSorts(sorts));

    /// Query for all rows of the other table, with the columns of this one where it has the same id. Filters and sorts refer to this table as A and to the
    /// other as B.
    public Sql GetLeftJoinQuery(Sql joinTargetName, IEnumerable<Sql?>? filters, IEnumerable<Sql?>? sorts, Sql columns) =>
        GetQuery(SqlUtils.SelectFrom($"{joinTargetName} B LEFT JOIN {name} A ON A.id = B.id", columns), WithBaseFilter(filters), SqlUtils.CombineSorts(sorts));

    static Sql WithBaseFilter(IEnumerable<Sql?>? filters) => SqlUtils.CombineFiltersWithAND([.. filters ?? [], SqlUtils.BaseFilter]);

    T? First(string query, object value) => Read(query, [value], static rows => rows.GetNext());

    TResult Read<TResult>(string query, object?[] values, Func<SqlStream<T>, TResult> read)
    {
        try
        {
            using var rows = new SqlStream<T>(statements, query, values);
            return read(rows.Open());
        }
        catch
        {
            Output.Error($"{ConnectionString}>{Table}: {query}");
            throw;
        }
    }
}
