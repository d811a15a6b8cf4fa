using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Hollyrest.Backend.Storage;

/// The one file that holds what the players own. SQL is written as an interpolated text: what stands in its braces
/// is bound as a value and never becomes part of the statement.
public sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly SemaphoreSlim turn = new(1);

    internal Database(string file) => connection = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());

    internal void Connect()
    {
        connection.Open();
        Run($"PRAGMA journal_mode = WAL");
        // An answer that has gone out must hold even when the power fails.
        Run($"PRAGMA synchronous = FULL");
        Run($"PRAGMA foreign_keys = ON");
    }

    /// Whether it can be read and written, and has the tables that were sealed.
    internal bool IsWhole()
    {
        // Undone at once: it shows whether anything can be written.
        using (Begin()) Run($"PRAGMA user_version = 0");
        // What an index has lost still stands in its table.
        if (!IsSound) Run($"REINDEX");
        return IsSound && One($"PRAGMA user_version", static row => row.GetInt32(0)) is var seal && (seal == 0 || seal == Shape);
    }

    internal bool IsSound => One($"PRAGMA integrity_check(1)", static row => row.GetString(0)) == "ok";

    internal bool IsEmpty => !Any($"SELECT 1 FROM sqlite_master");

    /// Writes everything into a new file. Nobody else can work with it meanwhile.
    internal void CopyTo(string file)
    {
        turn.Wait();
        try
        {
            if (!IsSound || IsEmpty) throw new IOException($"{connection.DataSource} is damaged or gone.");
            Run($"VACUUM INTO {file}");
        }
        finally { turn.Release(); }
    }

    /// From now on the tables are as they should be.
    internal void Seal() => Run(FormattableStringFactory.Create($"PRAGMA user_version = {Shape}"));

    /// Says in a number what the tables are like.
    int Shape => BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(
        string.Join('\n', All($"SELECT sql FROM sqlite_master WHERE sql IS NOT NULL ORDER BY name", static row => row.GetString(0))))));

    /// Some errors, such as that of a full disk, end a transaction by themselves.
    internal bool IsInTransaction => sqlite3_get_autocommit(connection.Handle) == 0;

    /// How many rows have ever been changed.
    internal long Changes => One($"SELECT total_changes()", static row => row.GetInt64(0));

    /// Waits until nobody else works with the database. What isn't committed is undone.
    public Transaction Begin()
    {
        turn.Wait();
        try { return new(this, turn); }
        catch
        {
            turn.Release();
            throw;
        }
    }

    /// For a table that players have already. Rows that are there get the default, or nothing. True the first time, when there may be more to say of them.
    public bool AddColumn(string table, string definition)
    {
        if (definition.Contains("NOT NULL") && !definition.Contains("DEFAULT"))
            throw new ArgumentException($"{table}: the rows that are there need a default for \"{definition}\".");
        if (Any($"SELECT 1 FROM pragma_table_info({table}) WHERE name = {definition.Split(' ')[0]}")) return false;
        Run(FormattableStringFactory.Create($"ALTER TABLE {table} ADD COLUMN {definition}"));
        return true;
    }

    /// For columns of players that hold neighbours as well, who aren't in Players. A table that
    /// refers to it there becomes one that doesn't, and keeps its rows.
    /// Whoever is deleted goes from there all the same.
    public void AdmitNeighbours(string table, params string[] columns)
    {
        string before = One($"SELECT sql FROM sqlite_master WHERE type = 'table' AND name = {table}", static row => row.GetString(0))!;
        string after = columns.Aggregate(before, static (sql, column) => Regex.Replace(sql, $@"\b({column} INTEGER[^,]*?) REFERENCES Players\b", "$1"));
        if (after != before)
        {
            RunText(after.Replace($"{table} (", $"{table}Anew (").Replace($"\"{table}\"", $"{table}Anew"));
            RunText($"INSERT INTO {table}Anew SELECT * FROM {table}");
            RunText($"DROP TABLE {table}");
            RunText($"ALTER TABLE {table}Anew RENAME TO {table}");
        }
        RunText(
            $"""
            CREATE TRIGGER IF NOT EXISTS {table}WithoutPlayer AFTER DELETE ON Players BEGIN DELETE FROM {table}
            WHERE OLD.Id IN ({string.Join(", ", columns)}); END
            """);

        void RunText(string sql) => Run(FormattableStringFactory.Create(sql));
    }

    /// Tells how many rows it changed.
    public int Run(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    public bool Any(FormattableString sql) => Prepare(sql).ExecuteScalar() is not null;

    /// The first row, or the type's default when there is none.
    public T? One<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var rows = Prepare(sql).ExecuteReader();
        return rows.Read() ? read(rows) : default;
    }

    public List<T> All<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        var found = new List<T>();
        using var rows = Prepare(sql).ExecuteReader();
        while (rows.Read()) found.Add(read(rows));
        return found;
    }

    SqliteCommand Prepare(FormattableString sql)
    {
        if (!commands.TryGetValue(sql.Format, out var command))
        {
            command = connection.CreateCommand();
            object[] names = [.. Enumerable.Range(0, sql.ArgumentCount).Select(static index => $"@{index}")];
            command.CommandText = string.Format(sql.Format, names);
            foreach (string name in names) command.Parameters.Add(new() { ParameterName = name });
            commands[sql.Format] = command;
        }
        for (int index = 0; index < sql.ArgumentCount; index++) command.Parameters[index].Value = sql.GetArgument(index) ?? DBNull.Value;
        return command;
    }

    public void Dispose()
    {
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
        turn.Dispose();
    }
}
