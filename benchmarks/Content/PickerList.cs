using Hollyrest;
using Microsoft.Data.Sqlite;

namespace Benchmarks;

/// The queries behind the item picker: 20,000 translated items, and how many of each the player owns. Compared with the same SQL prepared by hand.
public sealed class PickerList : IMeasure
{
    public string Name => "picker";
    public double Limit => 1.5;

    public double Ratio()
    {
        using var catalogue = new Catalogue(20_000);
        var owned = new SqlTable<Owned>(":memory:", "items", inMemory: true);
        owned.CreateTable("items", $"(id INTEGER PRIMARY KEY, count INTEGER)");
        owned.Update("count", Enumerable.Range(1, 2000).ToDictionary(static id => id * 10, static id => (object?)id));
        owned.Attach(catalogue.Path, "gameData");

        using var listed = catalogue.Prepare("""
            SELECT A.id, COALESCE(Loc.name, A.name) AS name, A.enabled, A.start, A.end, A.env, A.tags
            FROM items A LEFT JOIN locDB.items Loc ON A.id = Loc.id WHERE enabled = 1 AND env & 4 != 0 AND start > 15000 ORDER BY A.start DESC
            """);
        using var counted = owned.Connection.CreateCommand();
        counted.CommandText = """
            SELECT A.id, A.count FROM items A INNER JOIN gameData.items B ON A.id = B.id
            WHERE enabled = 1 AND env & 4 != 0 AND start > 15000 ORDER BY B.start DESC
            """;

        double ratio = SideBySide.Ratio(() =>
        {
            catalogue.Table.SELECT([$"enabled = 1", $"env & {4} != 0", $"start > {15_000}"], [$"A.start DESC"]);
            var counts = owned.SELECT([owned.GetInnerJoinQuery($"gameData.items", [$"env & {4} != 0", $"start > {15_000}"], [$"B.start DESC"])], 0, 0);
            counts.GetAll();
            owned.CloseStream(counts);
        }, () =>
        {
            Read<Catalogue.Item>(listed);
            Read<Owned>(counted);
        });
        owned.Close();
        return ratio;
    }

    static List<T> Read<T>(SqliteCommand command) where T : IFromSql, new()
    {
        var rows = new List<T>();
        using var reader = command.ExecuteReader();
        while (reader.Read())
        {
            var row = new T();
            row.FromSQL(reader);
            rows.Add(row);
        }
        return rows;
    }

    public sealed class Owned : IFromSql
    {
        public int Id, Count;

        public void FromSQL(SqliteDataReader reader) => (Id, Count) = (reader.GetInt32(0), reader.GetInt32(1));
    }
}
