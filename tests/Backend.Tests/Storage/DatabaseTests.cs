using Hollyrest.Backend.Storage;

public class DatabaseTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    Database Open() => new DatabaseFile(Path.Combine(folder, "server.sqlite")).Open();

    [Fact]
    public void A_column_that_came_later_reaches_players_who_have_the_table()
    {
        using (var before = Open())
        {
            before.Run($"CREATE TABLE Notes (Text TEXT NOT NULL)");
            before.Run($"INSERT INTO Notes (Text) VALUES ('Water the ferns')");
        }

        for (int start = 0; start < 2; start++)
        {
            using var data = Open();
            data.AddColumn("Notes", "IsPinned INTEGER NOT NULL DEFAULT 1");
            data.AddColumn("Notes", "Colour TEXT");
            Assert.Equal(("Water the ferns", true, null),
                data.One($"SELECT * FROM Notes", static row => (row.GetString(0), row.GetBoolean(1), row.TextOrNull(2))));
        }
    }

    [Fact]
    public void A_column_that_old_rows_cant_have_is_noticed_on_a_new_file_too()
    {
        using var data = Open();
        data.Run($"CREATE TABLE Notes (Text TEXT NOT NULL)");
        Assert.Throws<ArgumentException>(() => data.AddColumn("Notes", "IsPinned INTEGER NOT NULL"));
    }

    [Fact]
    public void A_table_that_referred_to_players_keeps_its_rows_and_takes_neighbours()
    {
        using (var before = Open())
        {
            before.Run($"CREATE TABLE Players (Id INTEGER PRIMARY KEY)");
            before.Run($"INSERT INTO Players (Id) VALUES (1), (2)");
            before.Run(
                $"""
                CREATE TABLE Letters (
                    Id INTEGER PRIMARY KEY, Sender INTEGER NOT NULL REFERENCES Players, Receiver INTEGER NOT NULL REFERENCES Players,
                    Text TEXT DEFAULT 'Hello, you', Owner INTEGER REFERENCES Players)
                """);
            before.AddColumn("Letters", "IsRead INTEGER NOT NULL DEFAULT 1");
            before.Run($"INSERT INTO Letters (Sender, Receiver) VALUES (1, 2), (2, 1)");
        }

        for (int start = 0; start < 2; start++)
        {
            using var data = Open();
            data.AdmitNeighbours("Letters", "Sender", "Receiver");
            data.Run($"INSERT INTO Letters (Sender, Receiver, Owner) VALUES (1000001, 2, 2)");
            Assert.Throws<Microsoft.Data.Sqlite.SqliteException>(() => data.Run($"INSERT INTO Letters (Sender, Receiver, Owner) VALUES (1, 2, 3)"));
        }

        using var after = Open();
        Assert.Equal("1 2 Hello, you 1|2 1 Hello, you 1|1000001 2 Hello, you 1|1000001 2 Hello, you 1",
            string.Join('|',
                after.All($"SELECT Sender, Receiver, Text, IsRead FROM Letters ORDER BY Id", static row => $"{row[0]} {row[1]} {row[2]} {row[3]}")));
        after.Run($"UPDATE Letters SET Owner = NULL");
        after.Run($"DELETE FROM Players WHERE Id = 1");
        Assert.Equal(2, after.One($"SELECT COUNT(*) FROM Letters", static row => row.GetInt32(0)));
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
