using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Hollyrest.Backend.Content;

/// Builds an SQLite file in memory. The same rows always give the same bytes.
sealed class TableFile : IDisposable
{
    readonly SqliteConnection connection = new("Data Source=:memory:;Pooling=False");

    public TableFile()
    {
        connection.Open();
        Run("BEGIN");
    }

    public void Write(string table, IReadOnlyList<(string Name, Type Type)> columns, IEnumerable<IEnumerable<object>> rows)
    {
        string[] names = [.. columns.Select(static column => $"\"{column.Name}\"")], types = [.. columns.Select(static column => SqlTypeOf(column.Type))];
        types[0] += " PRIMARY KEY";
        Run($"CREATE TABLE {table} ({string.Join(", ", names.Zip(types, static (name, type) => $"{name} {type}"))})");
        using var insert = connection.CreateCommand();
        string[] places = [.. columns.Select(static (_, i) => $"@{i}")];
        insert.CommandText = $"INSERT INTO {table} ({string.Join(", ", names)}) VALUES ({string.Join(", ", places)})";
        foreach (string place in places) insert.Parameters.Add(new() { ParameterName = place });
        foreach (var row in rows)
        {
            foreach (var (i, value) in row.Index()) insert.Parameters[i].Value = value;
            insert.ExecuteNonQuery();
        }
    }

    static string SqlTypeOf(Type type) => type == typeof(float) ? "REAL" : type.IsPrimitive || type.IsEnum ? "INTEGER" : "TEXT";

    void Run(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    public byte[] ToBytes()
    {
        Run("COMMIT");
        nint copy = sqlite3_serialize(connection.Handle, "main", out long size, 0);
        try
        {
            byte[] bytes = new byte[size];
            Marshal.Copy(copy, bytes, 0, bytes.Length);
            return bytes;
        }
        finally { sqlite3_free(copy); }
    }

    public void Dispose() => connection.Dispose();
}
