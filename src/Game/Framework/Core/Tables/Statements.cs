using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Cache of prepared statements for one connection. A statement that is in use isn't handed out again.
sealed class Statements(SqliteConnection connection)
{
    const int MaxStatements = 100;

    readonly Dictionary<string, SqliteCommand> ready = [];

    public static SqliteCommand Prepare(SqliteConnection connection, string text, params ReadOnlySpan<object?> values)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        for (int i = 0; i < values.Length; i++) command.Parameters.Add(new($"?{i + 1}", values[i] ?? DBNull.Value));
        return command;
    }

    public SqliteCommand Take(string text, params ReadOnlySpan<object?> values)
    {
        if (!ready.Remove(text, out var command)) return Prepare(connection, text, values);
        if (values.Length != command.Parameters.Count)
            throw new ArgumentException($"{command.Parameters.Count} values are needed, not {values.Length}: {text}");
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    public void Return(SqliteCommand command)
    {
        if (ready.Count == MaxStatements) Clear();
        if (!ready.TryAdd(command.CommandText, command)) command.Dispose();
    }

    void Clear()
    {
        foreach (var command in ready.Values) command.Dispose();
        ready.Clear();
    }
}
