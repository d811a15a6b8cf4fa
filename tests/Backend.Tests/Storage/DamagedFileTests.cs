using System.Text;
using Hollyrest.Backend.Storage;
using Kinloft.Common;

public class DamagedFileTests : GameTest
{
    string File => Path.Combine(Folder, "server.sqlite");

    void Damage(string file, int at = 0)
    {
        using var stream = System.IO.File.OpenWrite(file);
        stream.Position = at;
        stream.Write(new byte[5000]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20_000)]
    public void A_damaged_file_is_set_aside_and_its_copy_goes_on(int damageAt)
    {
        Assert.Null(Ended(done => Users.Create(done)));
        var copied = new DateTime(2026, 4, 1, 18, 30, 0, DateTimeKind.Utc);

        Restart(() =>
        {
            Damage(File, damageAt);
            System.IO.File.SetLastWriteTimeUtc(File + ".copy", copied);
        });

        string aside = Assert.Single(Directory.GetFiles(Folder, "server.sqlite.damaged-*"));
        Assert.Contains(aside, Assert.Single(TakeErrors()));
        Assert.Equal(copied, Server.LostSince);
        Assert.Null(Ended(Open));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_emptied_file_is_a_damaged_one(bool isCopyEmpty)
    {
        Assert.Null(Ended(done => Users.Create(done)));
        Restart(() =>
        {
            System.IO.File.WriteAllBytes(File, []);
            if (isCopyEmpty) System.IO.File.WriteAllBytes(File + ".copy", []);
        });
        Assert.Single(TakeErrors());
        Assert.Equal(isCopyEmpty, Server.LostSince == DateTime.MinValue);
        Assert.Equal(isCopyEmpty, Ended(Open) is not null);
    }

    /// A running server keeps its deleted or emptied file open. The backup must come from that open database, not from what lies at the path.
    [Theory]
    [InlineData()]
    [InlineData("")]
    [InlineData("", "-wal", "-shm")]
    public void A_file_that_goes_while_the_server_runs_takes_no_copy_with_it(params string[] deleted)
    {
        Assert.Null(Ended(done => Users.Create(done)));
        Restart();
        if (deleted is []) System.IO.File.WriteAllBytes(File, []);
        foreach (string part in deleted) System.IO.File.Delete(File + part);
        Restart();
        TakeErrors();
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void What_is_done_after_the_file_has_gone_is_kept()
    {
        System.IO.File.Delete(File);
        Assert.Null(Ended(done => Users.Create(done)));
        Restart();
        TakeErrors();
        Assert.Null(Server.LostSince);
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void What_an_index_has_lost_is_found_in_its_table()
    {
        string path = Path.Combine(Folder, "roses.sqlite");
        using (var data = new DatabaseFile(path).Open())
        {
            data.Run($"CREATE TABLE Roses (Id INTEGER PRIMARY KEY, Name TEXT)");
            data.Run($"CREATE INDEX RosesByName ON Roses (Name)");
            data.Run($"INSERT INTO Roses (Name) VALUES ('Bourbon')");
        }
        byte[] bytes = System.IO.File.ReadAllBytes(path);
        bytes[bytes.AsSpan().LastIndexOf("Bourbon"u8)]++;
        System.IO.File.WriteAllBytes(path, bytes);

        using var mended = new DatabaseFile(path).Open();
        Assert.True(mended.Any($"SELECT 1 FROM Roses WHERE Name = 'Bourbon'"));
    }

    [Fact]
    public void A_copy_is_kept_of_all_that_changes_while_it_runs()
    {
        string path = Path.Combine(Folder, "days.sqlite");
        var file = new DatabaseFile(path);
        using var data = file.Open();
        data.Run($"CREATE TABLE Gardens (Id INTEGER PRIMARY KEY)");
        using var end = new CancellationTokenSource();
        var keeping = file.BackUpRegularly(TimeSpan.FromMilliseconds(1), end.Token);
        for (int garden = 1; garden <= 3; garden++)
        {
            data.Run($"INSERT INTO Gardens (Id) VALUES ({garden})");
            Assert.True(SpinWait.SpinUntil(() => Copied() == garden, TimeSpan.FromMinutes(1)));
        }
        end.Cancel();
        Assert.True(SpinWait.SpinUntil(() => keeping.IsCompleted, TimeSpan.FromMinutes(1)));

        int Copied()
        {
            if (!System.IO.File.Exists(path + ".copy")) return 0;
            System.IO.File.Copy(path + ".copy", path + ".look", overwrite: true);
            using var copy = new Database(path + ".look");
            copy.Connect();
            return copy.One($"SELECT COUNT(*) FROM Gardens", static row => row.GetInt32(0));
        }
    }

    [Fact]
    public void Without_a_whole_copy_everybody_begins_anew()
    {
        Assert.Null(Ended(done => Users.Create(done)));

        Restart(() =>
        {
            Damage(File);
            Damage(File + ".copy");
        });

        Assert.Equal(2, Directory.GetFiles(Folder, "server.sqlite.damaged-*").Length);
        Assert.Equal(DateTime.MinValue, Server.LostSince);
        Assert.Single(TakeErrors());
        Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, Ended(Open));
        Assert.Null(Ended(Users.RecoverSession));
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void A_name_that_was_damaged_in_a_tables_description_is_noticed()
    {
        Assert.Null(Ended(done => Users.Create(done)));

        Restart(() =>
        {
            // The file may contain stale copies of the page, so every occurrence is replaced.
            string bytes = System.IO.File.ReadAllText(File, Encoding.Latin1);
            System.IO.File.WriteAllText(File, bytes.Replace("CREATE TABLE Players", "CREATE TABLE Qlayers"), Encoding.Latin1);
        });

        Assert.Single(TakeErrors());
        Assert.Null(Ended(Open));
    }
}
