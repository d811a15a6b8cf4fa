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
            Assert.Equal(("Water the ferns", true, null), data.One($"SELECT * FROM Notes", static row => (row.GetString(0), row.GetBoolean(1), row.TextOrNull(2))));
        }
    }

    [Fact]
    public void A_column_that_old_rows_cant_have_is_noticed_on_a_new_file_too()
    {
        using var data = Open();
        data.Run($"CREATE TABLE Notes (Text TEXT NOT NULL)");
        Assert.Throws<ArgumentException>(() => data.AddColumn("Notes", "IsPinned INTEGER NOT NULL"));
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
