using Hollyrest;
using Stage;

public class DiskTests : PlayingTest
{
    /// A file in the folder's place refuses every other, as a read-only disk does.
    [Fact]
    public void While_nothing_can_be_saved_the_player_reads_so_and_afterwards_everything_is()
    {
        string folder = Folders.Data, aside = folder + " aside";
        Directory.Move(folder, aside);
        File.WriteAllText(folder, "");
        Until(static () => Canvas.ErrorPopupCount > 0);
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == "Nothing can be saved");
        LocalStorage.SaveFlag("notes", "frost", true);
        Preferences.Set("hat", "straw");

        File.Delete(folder);
        Directory.Move(aside, folder);
        Until(static () => Canvas.PopupCount == 0);
        int player = AuthServices.UserId;
        End();
        Assert.Contains("frost", File.ReadAllText(Path.Combine(folder, $"{player}", "notes")));
        Assert.Contains("straw", File.ReadAllText(Path.Combine(folder, "preferences.json")));
        TakeErrors();
    }
}
