using Hollyrest;
using Microsoft.Data.Sqlite;
using Stage;

namespace Benchmarks;

/// Temporary database of items, half of which have a translated name.
sealed class Catalogue : IDisposable
{
    const string File = "items_lite.sqlite";

    readonly string ownFolder = Folders.Data;

    public Catalogue(int count = 10_000)
    {
        Folders.Data = Directory.CreateTempSubdirectory().FullName;
        Write(File, $"""
            CREATE TABLE items (id INTEGER PRIMARY KEY, name TEXT, enabled INTEGER, start INTEGER, end INTEGER, env INTEGER, tags TEXT);
            WITH ids(id) AS (VALUES (1) UNION ALL SELECT id + 1 FROM ids WHERE id < {count})
            INSERT INTO items (id, name, enabled, start, end, env, tags) SELECT id, 'Plant ' || id, 1, id, 0, 31, '["garden","tag ' || id || '"]' FROM ids;
            """);
        Write("items_deDE.sqlite", $"""
            CREATE TABLE items (id INTEGER PRIMARY KEY, name TEXT);
            WITH ids(id) AS (VALUES (2) UNION ALL SELECT id + 2 FROM ids WHERE id < {count})
            INSERT INTO items (id, name) SELECT id, 'Pflanze ' || id FROM ids;
            """);
        Table = new(File, "items", null, ["name"], "deDE");
    }

    public SqlTable<Item> Table { get; }
    public string Path => System.IO.Path.Combine(Folders.Data, File);

    static void Write(string file, string sql)
    {
        using var connection = new SqliteConnection($"Data Source={System.IO.Path.Combine(Folders.Data, file)};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// Prepares a query on a second connection to the same files, for the plain SQL that the benchmarks compare with.
    public SqliteCommand Prepare(string sql)
    {
        var connection = new SqliteConnection(Table.ConnectionString);
        connection.Open();
        var command = connection.CreateCommand();
        command.CommandText = $"ATTACH '{System.IO.Path.Combine(Folders.Data, "items_deDE.sqlite")}' AS locDB";
        command.ExecuteNonQuery();
        command.CommandText = sql;
        return command;
    }

    public void Dispose()
    {
        Table.Close();
        Directory.Delete(Folders.Data, recursive: true);
        Folders.Data = ownFolder;
    }

    public sealed class Item : IFromSql
    {
        public int Id;
        public string Name = "", Tags = "";
        public bool Enabled;
        public long Start, End, Environment;

        public void FromSQL(SqliteDataReader reader)
        {
            Id = reader.GetInt32(0);
            Name = reader.GetString(1);
            Enabled = reader.GetBoolean(2);
            Start = reader.GetInt64(3);
            End = reader.GetInt64(4);
            Environment = reader.GetInt64(5);
            Tags = reader.GetString(6);
        }
    }
}
