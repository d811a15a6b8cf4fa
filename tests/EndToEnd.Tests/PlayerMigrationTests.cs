using Hollyrest;
using Stage;

public class PlayerMigrationTests() : PlayingTest(hasTools: false)
{
    static int Begin(bool hasTools)
    {
        End();
        Product.IsDebugBuild = hasTools;
        Begin();
        return AuthServices.UserId;
    }

    [Fact]
    public void With_and_without_the_developers_tools_a_folder_has_the_same_player()
    {
        int player = AuthServices.UserId;
        foreach (bool hasTools in (bool[])[true, false, true]) Assert.Equal(player, Begin(hasTools));
    }

    /// Moving the player's files fails while a file has the name of the target folder.
    [Fact]
    public void Whose_files_cant_be_taken_over_now_plays_on_and_moves_later()
    {
        int player = AuthServices.UserId;
        string obstacle = Path.Combine(Folders.Data, "Dev");
        File.WriteAllText(obstacle, "");
        Assert.Equal(player, Begin(hasTools: true));
        // Picture requests may still be pending when the game ends, so their errors are ignored.
        Assert.Contains("can't be taken over", Assert.Single(TakeErrors(), static error => !error.StartsWith("The server can't answer HTTP: GET content")));
        File.Delete(obstacle);
        Assert.Equal(player, Begin(hasTools: true));
        Assert.True(Directory.Exists(obstacle));
    }
}
