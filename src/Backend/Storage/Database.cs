using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Hollyrest.Backend.Storage;

/// The server's SQLite database. SQL is written as an interpolated string whose arguments are bound as parameters, which prevents SQL injection.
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
        // Durability: a change whose response was sent has to survive a power failure.
        Run($"PRAGMA synchronous = FULL");
        Run($"PRAGMA foreign_keys = ON");
    }

    /// Whether the file can be read and written, is intact, and has the schema whose hash was stored.
    internal bool IsUsable()
    {
        // Write test: the transaction is rolled back at once.
        using (Begin()) Run($"PRAGMA user_version = 0");
        // Damaged indexes can be rebuilt from their tables.
        if (!IsIntact) Run($"REINDEX");
        return IsIntact && One($"PRAGMA user_version", static row => row.GetInt32(0)) is var seal && (seal == 0 || seal == Shape);
    }

    internal bool IsIntact => One($"PRAGMA integrity_check(1)", static row => row.GetString(0)) == "ok";

    internal bool IsEmpty => !Any($"SELECT 1 FROM sqlite_master");

    /// Copies the database into a new file. Other transactions wait meanwhile.
    internal void CopyTo(string file)
    {
        turn.Wait();
        try
        {
            if (!IsIntact || IsEmpty) throw new IOException($"{connection.DataSource} is damaged or gone.");
            Run($"VACUUM INTO {file}");
        }
        finally { turn.Release(); }
    }

    /// Stores a hash of the schema, by which <see cref="IsUsable"/> recognises missing tables.
    internal void StoreSchemaHash() => Run(FormattableStringFactory.Create($"PRAGMA user_version = {Shape}"));

    /// Hash of the schema.
    int Shape => BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(
        string.Join('\n', All($"SELECT sql FROM sqlite_master WHERE sql IS NOT NULL ORDER BY name", static row => row.GetString(0))))));

    /// SQLite itself ends a transaction after some errors, such as a full disk.
    internal bool IsInTransaction => sqlite3_get_autocommit(connection.Handle) == 0;

    /// Number of rows that were changed since the connection was opened.
    internal long Changes => One($"SELECT total_changes()", static row => row.GetInt64(0));

    /// Starts a transaction as soon as no other is running. It is rolled back unless it is committed.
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

    /// Adds a column to an existing table, whose rows get the default or null. Returns true if the column is new, so that the caller can fill it.
    public bool AddColumn(string table, string definition)
    {
        if (definition.Contains("NOT NULL") && !definition.Contains("DEFAULT"))
            throw new ArgumentException($"{table}: the rows that are there need a default for \"{definition}\".");
        if (Any($"SELECT 1 FROM pragma_table_info({table}) WHERE name = {definition.Split(' ')[0]}")) return false;
        Run(FormattableStringFactory.Create($"ALTER TABLE {table} ADD COLUMN {definition}"));
        return true;
    }

    /// Lets columns for players also contain neighbours, who have no row in Players. Foreign keys of existing tables are removed; a trigger deletes the rows of
    /// deleted players instead.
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

    /// Returns the number of changed rows.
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
