using Hollyrest;
using Hollyrest.Backend.Content;
using Stage;

public class DiskTests : PlayingTest
{
    /// A folder that is a link to nowhere refuses every file, as a read-only disk does.
    [Fact]
    public void While_nothing_can_be_saved_the_player_reads_so_and_afterwards_everything_is()
    {
        End();
        string folder = Folders.Data, link = folder + " link", away = folder + " away";
        Directory.CreateSymbolicLink(link, folder);
        Folders.Data = link;
        Begin();
        Directory.Move(folder, away);
        Until(static () => IsTold);
        LocalStorage.SaveFlag("notes", "frost", true);
        Preferences.Set("hat", "straw");

        Directory.Move(away, folder);
        Until(static () => Canvas.PopupCount == 0);
        int player = AuthServices.UserId;
        End();
        Assert.Contains("frost", File.ReadAllText(Path.Combine(folder, $"{player}", "notes")));
        Assert.Contains("straw", File.ReadAllText(Path.Combine(folder, "preferences.json")));
        TakeErrors();
    }

    /// A folder with the name of the trial file makes only that write fail.
    [Fact]
    public void Whoever_begins_meanwhile_reads_so_until_it_is_over()
    {
        End();
        string obstacle = Path.Combine(Folders.Data, $"trial{Environment.ProcessId}");
        Directory.CreateDirectory(obstacle);
        var boot = Bootstrap.Begin();
        Until(() => boot.CurrentState >= Bootstrap.State.Loading && IsTold);

        Directory.Delete(obstacle);
        Arrive();
        Assert.Equal(0, Canvas.PopupCount);
    }

    [Fact]
    public void Pictures_of_earlier_editions_make_room()
    {
        End();
        string[] editions = [.. new[] { "0123456789", Edition.Name }.Select(static name => Path.Combine(Folders.Data, "2021", name, "icons"))];
        foreach (string edition in editions) Directory.CreateDirectory(edition);
        Begin();
        Until(() => !Directory.Exists(Path.GetDirectoryName(editions[0])));
        Assert.True(Directory.Exists(editions[1]));
    }

    static bool IsTold => Canvas.ErrorPopupCount > 0 && Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == "Nothing can be saved");
}
