using Stage;

public class KeepingTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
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
    }

    [Fact]
    public void A_writer_that_fails_half_way_leaves_the_old_file()
    {
        string path = Path.Combine(folder, "garden.json");
        WholeFile.Write(path, "old");
        Assert.Throws<InvalidOperationException>(() => WholeFile.Write(path, stream => { stream.WriteByte(1); throw new InvalidOperationException(); }));
        Assert.Equal("old", File.ReadAllText(path));
        Assert.Single(Directory.GetFiles(folder));
    }
}
