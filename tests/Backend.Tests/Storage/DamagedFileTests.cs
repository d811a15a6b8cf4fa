using System.Text;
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
        Assert.Null(Ended(Users.SignInAgain));
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void A_name_that_was_damaged_in_a_tables_description_is_noticed()
    {
        Assert.Null(Ended(done => Users.Create(done)));

        Restart(() =>
        {
            // Old copies of it may lie about in the file.
            string bytes = System.IO.File.ReadAllText(File, Encoding.Latin1);
            System.IO.File.WriteAllText(File, bytes.Replace("CREATE TABLE Players", "CREATE TABLE Qlayers"), Encoding.Latin1);
        });

        Assert.Single(TakeErrors());
        Assert.Null(Ended(Open));
    }
}
