using Stage;

public class KeepingTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }

    [Fact]
    public void Preferences_survive_a_restart_and_a_damaged_file()
    {
        Folders.Data = Path.Combine(folder, "one");
        Preferences.Set("volume", 0.25f);
        Preferences.Set("name", "Zoë");
        string file = Path.Combine(Folders.Data, "preferences.json");
        Folders.Data = Path.Combine(folder, "two");
        Assert.False(Preferences.Has("volume"));
        Folders.Data = Path.Combine(folder, "one");
        Assert.Equal((0.25f, "Zoë", 7), (Preferences.Get("volume", 1f), Preferences.Get("name"), Preferences.Get("missing", 7)));

        Folders.Data = Path.Combine(folder, "two");
        File.WriteAllText(file, "{\"volume\":");
        Preferences.Has("x");
        Folders.Data = Path.Combine(folder, "one");
        Assert.Equal("", Preferences.Get("name"));
        Assert.Single(TakeErrors());
        Preferences.Set("name", "Zoë");
        Assert.Equal("{\"volume\":", File.ReadAllText(Assert.Single(Directory.GetFiles(Folders.Data, "*.corrupted"))));
    }

    [Fact]
    public void A_folder_that_cannot_be_made_is_trouble_until_it_can()
    {
        string home = Path.Combine(folder, "home");
        File.WriteAllText(home, "");
        Folders.Data = Path.Combine(home, "player");
        Assert.NotNull(Folders.FindWriteError());
        File.Delete(home);
        Assert.Null(Folders.FindWriteError());
    }

    [Fact]
    public void A_writer_that_fails_half_way_leaves_the_old_file()
    {
        string path = Path.Combine(folder, "garden.json");
        AtomicFile.Write(path, "old");
        Assert.Throws<InvalidOperationException>(() => AtomicFile.Write(path, stream => { stream.WriteByte(1); throw new InvalidOperationException(); }));
        Assert.Equal("old", File.ReadAllText(path));
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void What_was_being_written_when_the_game_was_killed_goes_with_a_later_start()
    {
        string old = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "1")).FullName, $"garden.json.{Guid.NewGuid():N}.new");
        string[] kept = [Path.Combine(folder, "seeds.new"), Path.Combine(folder, $"garden.json.{Guid.NewGuid():N}.new")];
        foreach (string file in (string[])[old, .. kept]) File.WriteAllText(file, "{");
        foreach (string file in (string[])[old, kept[0]]) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddHours(-1));

        AtomicFile.DeleteUnfinished(folder);

        Assert.Equal(kept.Order(), Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order());
    }

    [Fact]
    public void The_players_folder_is_open_to_nobody_else()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There the folders of accounts are private already.");
        Folders.Data = Path.Combine(folder, "player");
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, new DirectoryInfo(Folders.Data).UnixFileMode);
    }
}
