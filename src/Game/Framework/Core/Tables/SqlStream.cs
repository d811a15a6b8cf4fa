using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A running query that reads its rows on demand and closes itself after the last one.
public sealed class SqlStream<T> : IDisposable where T : class, IFromSql, new()
{
    readonly Statements statements;
    readonly string text;
    readonly object?[] values;

    SqliteCommand? command;
    SqliteDataReader? reader;

    internal SqlStream(Statements statements, string text, object?[] values) => (this.statements, this.text, this.values) = (statements, text, values);

    public bool IsOpen => reader is not null;

    /// Whether there was any row, also once the stream is closed.
    public bool HasRows { get; private set; }

    public T? GetNext()
    {
        if (reader is null) return null;
        if (!reader.Read())
        {
            Close();
            return null;
        }
        var row = new T();
        row.FromSQL(reader);
        return row;
    }

    public List<T> Get(int count)
    {
        var rows = new List<T>(IsOpen ? count : 0);
        while (rows.Count < count && GetNext() is { } row) rows.Add(row);
        return rows;
    }

    public List<T> GetAll()
    {
        var rows = new List<T>();
        while (GetNext() is { } row) rows.Add(row);
        return rows;
    }

    public void Reset()
    {
        Close();
        try { Open(); }
        catch (SqliteException exception) { Output.Info(exception.Message); }
    }

    internal SqlStream<T> Open()
    {
        command = statements.Take(text, values);
        reader = command.ExecuteReader();
        HasRows = reader.HasRows;
        return this;
    }

    public void Close()
    {
        if (reader is null) return;
        reader.Dispose();
        reader = null;
        statements.Return(command!);
    }

    public void Dispose() => Close();
}
