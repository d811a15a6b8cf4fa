using Stage;

public sealed class EncryptedPreferencesTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public EncryptedPreferencesTests() => Folders.Data = folder;

    [Fact]
    public void Secrets_are_read_again_but_not_by_whoever_only_has_the_file()
    {
        Preferences.Set("old", "in the open");
        EncryptedPreferences.Set("new", "under the stone");
        Assert.Equal(
            ("in the open", "under the stone", ""), (EncryptedPreferences.Get("old"), EncryptedPreferences.Get("new"), EncryptedPreferences.Get("none")));
        Assert.DoesNotContain("stone", File.ReadAllText(Path.Combine(folder, "preferences.json")));
        string kept = Preferences.Get("new");
        EncryptedPreferences.Set("new", "under the stone");
        Assert.Equal(kept, Preferences.Get("new"));
        EncryptedPreferences.Set("old", "in the open");
        Assert.NotEqual("in the open", Preferences.Get("old"));

        // Damaged, too short, and one that belongs to another name.
        foreach (string spoiled in new[] { kept[..^6] + "AAAA==", "sealed:AAAA", "sealed:?" }) Assert.Equal("", Read(spoiled));
        Preferences.Set("other", kept);
        Assert.Equal("", EncryptedPreferences.Get("other"));

        string Read(string value)
        {
            Preferences.Set("new", value);
            return EncryptedPreferences.Get("new");
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
