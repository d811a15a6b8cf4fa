using Hollyrest;
using Microsoft.Data.Sqlite;
using Tollmere.SQL;

public class SqlTableTests : StorageTest
{
    sealed class Plant : IFromSql
    {
        public int Id;
        public string Name = "";

        public void FromSQL(SqliteDataReader reader) => (Id, Name) = (reader.GetInt32(0), reader.GetString(1));
        public override string ToString() => $"{Id} {Name}";
    }

    const string File = "content_lite.sqlite";

    public SqlTableTests()
    {
        WriteTable(File, """
            CREATE TABLE items (id INTEGER PRIMARY KEY, name TEXT, enabled INTEGER, end INTEGER, env INTEGER);
            INSERT INTO items (id, name, enabled, end, env) VALUES (1, 'Rose', 1, 0, 9), (2, 'Elm', 1, 50, 9), (3, 'Ivy', 0, 0, 9),
            (4, 'Fern', 1, 10, 4), (5, 'O"Hara', 1, 20, 8);
            """);
        WriteTable("content_deDE.sqlite", """
            CREATE TABLE items (id INTEGER PRIMARY KEY, name TEXT);
            INSERT INTO items (id, name) VALUES (2, 'Ulme'), (4, 'Farn');
            """);
        SqlUtils.BaseFilter = $"enabled = 1 AND ({8} & env) != 0";
    }

    public override void Dispose()
    {
        SqlUtils.BaseFilter = null;
        base.Dispose();
    }

    void WriteTable(string file, string sql)
    {
        using var connection = new SqliteConnection($"Data Source={Path.Combine(Device, file)};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    static SqlTable<Plant> Open(string? language = "enUS") => new(File, "items", ["id", "name", "enabled", "end"], ["name"], language);

    static string[] Names(IEnumerable<Plant?> plants) => [.. plants.Select(static plant => plant?.Name ?? "none")];

    [Fact]
    public void Rows_are_found_by_id_and_by_text()
    {
        var table = Open();
        Assert.Equal("3 Ivy", table.Get(3)!.ToString());
        Assert.Equal(2, table["Elm"]!.Id);
        Assert.Equal(5, table["O\"Hara"]!.Id);
        Assert.Null(table["x' OR 1=1 --"]);
        Assert.Null(table.Get(0));
        Assert.Empty(TakeErrors());
        Assert.Equal(["Elm", "none", "Rose"], Names(table.Get([2, 7, 1])));
        Assert.Contains("could not find item with id 7", TakeErrors().Single());
        table.Close();
    }

    [Fact]
    public void Rows_come_in_the_players_language_where_it_has_them()
    {
        var table = Open("deDE");
        Assert.Equal(["Rose", "Ulme"], Names([table[1], table[2]]));
        Assert.Equal("Elm", table.Get(2)!.Name);
        Assert.Null(table[7]);
        Assert.Equal(["Ulme", "Rose"], Names(table.SELECT([$"A.id IN ({(int[])[1, 2, 3]})", $"id < {9}"], [$"end DESC"])));
        table.Close();
    }

    [Fact]
    public void Listings_hold_what_is_enabled_and_meant_for_the_environment()
    {
        var table = Open();
        List<Sql?> filters = [$"end > {0}", null];
        Assert.Equal(["O\"Hara", "Elm"], Names(table.SELECT(filters, [$"end ASC"])));
        Assert.Equal(2, table.GetCount(filters));
        Assert.Equal(2, filters.Count);
        Assert.Equal(["Rose", "Elm", "O\"Hara"], Names(table.GetAll()));
        Assert.Equal(["Ivy", "Fern"], Names(table.SELECT(Sql.Empty, $"id", limit: 2, offset: 2)));
        Assert.Equal(["O\"Hara"], Names(table.SELECT(Sql.Empty, $"id", offset: 4)));
        Assert.Equal(5, table.Count);
        table.Close();
    }

    [Fact]
    public void Pages_of_a_union_follow_each_other_in_the_order_of_its_queries()
    {
        var table = Open();
        Sql[] queries =
        [
            SqlTable<Plant>.GetQuery($"SELECT * FROM items", $"end > {0}", $"end DESC"),
            SqlTable<Plant>.GetQuery($"SELECT * FROM items", $"end = {0}", $"id DESC"),
        ];
        var all = table.SELECT(queries, 0, 0);
        Assert.Equal(["Elm", "O\"Hara"], Names(all.Get(2)));
        Assert.True(all.IsOpen);
        Assert.Equal(["Fern", "Ivy", "Rose"], Names(all.GetAll()));
        Assert.False(all.IsOpen);
        all.Reset();
        Assert.Equal("Elm", all.GetNext()!.Name);
        Assert.Equal(["Fern", "Ivy"], Names(table.SELECT(queries, 2, 2).GetAll()));
        Assert.Equal(["Rose"], Names(table.SELECT(queries, 0, 4).GetAll()));
        table.Close();
        Assert.False(all.IsOpen);
    }

    [Fact]
    public void Lists_read_while_another_is_open_do_not_disturb_each_other()
    {
        var table = Open();
        var first = table.GetSelectStream(Sql.Empty, $"id");
        first.GetNext();
        Assert.Equal(5, table.GetSelectStream(Sql.Empty, $"id").GetAll().Count);
        Assert.Equal("Elm", first.GetNext()!.Name);
        for (int i = 0; i < 9; i++) table.GetSelectStream(Sql.Empty);
        Assert.Contains("stream count: 11", TakeErrors().Single());
        table.Close();
    }

    [Fact]
    public void A_query_that_fails_is_reported_and_lists_nothing()
    {
        var table = Open();
        Assert.Empty(table.SELECT([$"colour = {1}"]));
        Assert.Contains("no such column: colour", TakeErrors().Single());
        Assert.Throws<SqliteException>(() => table.GetCount($"colour = {1}"));
        Assert.Single(TakeErrors());
        table.Close();
    }

    [Fact]
    public void A_database_that_is_damaged_in_the_middle_is_reported_and_lists_nothing()
    {
        WriteTable("half.sqlite", """
            CREATE TABLE items (id INTEGER PRIMARY KEY, name TEXT, enabled INTEGER DEFAULT 1, env INTEGER DEFAULT 8);
            WITH ids(id) AS (VALUES (1) UNION ALL SELECT id + 1 FROM ids WHERE id < 5000)
            INSERT INTO items (id, name) SELECT id, 'Plant ' || id FROM ids;
            """);
        string path = Path.Combine(Device, "half.sqlite");
        byte[] content = System.IO.File.ReadAllBytes(path);
        content.AsSpan(content.Length / 2, 8192).Fill(0xEE);
        System.IO.File.WriteAllBytes(path, content);

        var table = new SqlTable<Plant>("half.sqlite", "items");
        Assert.Equal("Plant 1", table[1]!.Name);
        Assert.Empty(table.GetAll());
        Assert.Contains("items is damaged", TakeErrors().Single());
        Assert.Throws<SqliteException>(() => table.Query($"SELECT * FROM items"));
        Assert.Contains("half.sqlite", TakeErrors().Single());
        table.Close();
    }

    [Theory]
    [InlineData("missing.sqlite", "items", "id")]
    [InlineData("damaged.sqlite", "items", "id")]
    [InlineData(File, "plants", "id")]
    [InlineData(File, "items", "id FROM items; DROP TABLE items")]
    public void A_table_that_is_not_as_expected_does_not_open(string file, string table, string column)
    {
        Write("damaged.sqlite", new string('x', 5000));
        Assert.ThrowsAny<Exception>(() => new SqlTable<Plant>(file, table, [column]));
        Assert.Single(TakeErrors());
        Assert.False(System.IO.File.Exists(Path.Combine(Device, "missing.sqlite")));
    }

    [Fact]
    public void A_table_in_memory_knows_the_player_and_joins_the_content()
    {
        var table = new SqlTable<Plant>("", "items", inMemory: true);
        table.CreateTable("items", $"(id INTEGER PRIMARY KEY, name TEXT, grown INTEGER DEFAULT 0)");
        table.Update(["name", "grown"], new Dictionary<int, object?[]> { [1] = ["mine", 3], [2] = ["'); DROP TABLE items; --", 1] });
        table.Update("grown", new Dictionary<int, object?> { [1] = 4 });
        Assert.Equal(["mine"], Names(table.SELECT($"grown = {4}")));
        Assert.Equal(2, table.Count);

        table.Attach(Path.Combine(Device, File), "gameData");
        Assert.Equal(["mine"], Names(table.Query(table.GetInnerJoinQuery($"gameData.items", [$"end = {0}"], null))));
        Assert.Equal(["Elm", "O\"Hara", "Rose"], Names(table.Query(table.GetLeftJoinQuery($"gameData.items", null, [$"B.name"], $"B.id, B.name"))));
        Assert.Throws<SqliteException>(() => table.Execute($"DELETE FROM gameData.items"));
        table.Detach("gameData");
        table.Detach("gameData");
        Assert.False(table.IsAttached("gameData"));
        table.Close();
    }

    [Fact]
    public void Rows_in_memory_change_together_or_not_at_all()
    {
        var table = new SqlTable<Plant>("", "items", inMemory: true);
        table.CreateTable("items", $"(id INTEGER PRIMARY KEY, name TEXT NOT NULL)");
        table.Update("name", new Dictionary<int, object?> { [1] = "mine", [2] = null });
        Assert.Equal(0, table.Count);
        Assert.Contains("NOT NULL", TakeErrors().Single());
        table.Close();

        var onDisk = Open();
        onDisk.Update("name", new Dictionary<int, object?> { [1] = "mine" });
        Assert.Contains("Should not use Insert with disk tables", TakeErrors().Single());
        onDisk.Close();
    }
}
