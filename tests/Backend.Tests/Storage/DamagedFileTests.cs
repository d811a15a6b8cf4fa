using Kinloft.Common;

public class DamagedFileTests : GameTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(20_000)]
    public void A_damaged_file_is_set_aside_and_the_game_goes_on(int damageAt)
    {
        Assert.Null(Ended(done => Users.Create(done)));
        string file = Path.Combine(Folder, "server.sqlite");

        Restart(() =>
        {
            using var stream = File.OpenWrite(file);
            stream.Position = damageAt;
            stream.Write(new byte[5000]);
        });

        string aside = Assert.Single(Directory.GetFiles(Folder, "server.sqlite.damaged-*"));
        Assert.Contains(aside, Assert.Single(TakeErrors()));
        Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, Ended(Open));
        Assert.Null(Ended(Users.SignInAgain));
        Assert.Null(Ended(Open));
    }
}
