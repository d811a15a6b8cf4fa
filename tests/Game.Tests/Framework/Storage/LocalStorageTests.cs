using System.Globalization;
using Hollyrest;
using Stage;

public class LocalStorageTests : StorageTest
{
    [Fact]
    public void A_flag_is_written_once_and_read_after_a_restart()
    {
        Assert.Equal(5, LocalStorage.GetFlag("player_settings", "level", 5));
        Assert.True(LocalStorage.SaveFlag("player_settings", "level", 6));
        Assert.False(LocalStorage.SaveFlag("player_settings", "level", 6));
        Assert.Equal("""{"level":6}""", Read("7/player_settings"));

        LocalStorage.SetUser(7);
        Assert.Equal(6, LocalStorage.GetFlag("player_settings", "level", 5));
        Assert.False(LocalStorage.SaveFlag("player_settings", "level", 6));
        Assert.Equal(16, LocalStorage.IncrementFlag("player_settings", "level", 10));

        LocalStorage.SetUser(8);
        Assert.False(LocalStorage.FlagExists("player_settings", "level"));
    }

    [Theory]
    [InlineData("de-DE")]
    [InlineData("ar-SA")]
    public void Flags_of_every_kind_come_back_whatever_the_language(string language)
    {
        var (before, time) = (CultureInfo.CurrentCulture, new DateTime(2026, 3, 1, 7, 30, 0, DateTimeKind.Utc));
        CultureInfo.CurrentCulture = new(language);
        try
        {
            LocalStorage.SaveFlags("all", new Dictionary<string, object?>
            {
                ["half"] = 0.5f,
                ["tiny"] = 0.00001f,
                ["on"] = true,
                ["name"] = "Zoë \"🌷\"\n",
                ["time"] = time,
                ["ids"] = new List<int> { 1, 2 },
            });
            LocalStorage.SetUser(7);
            Assert.Equal((0.5f, 0.00001f, true, "Zoë \"🌷\"\n", time), (LocalStorage.GetFlag("all", "half", 0f), LocalStorage.GetFlag("all", "tiny", 0f),
                LocalStorage.GetFlag("all", "on", false), LocalStorage.GetFlag("all", "name", ""), LocalStorage.GetFlag("all", "time", DateTime.MinValue)));
            Assert.Equal([1, 2], LocalStorage.GetFlags("all").GetIntList("ids"));
            Assert.Contains("\"half\":0.5,", Read("7/all"));
        }
        finally { CultureInfo.CurrentCulture = before; }
    }

    [Fact]
    public void A_stored_list_that_has_grown_is_written_again()
    {
        var seen = new List<object?> { "rose" };
        LocalStorage.GetFlags("seen");
        LocalStorage.SaveFlag("seen", "items", seen);
        seen.Add("tulip");
        Assert.True(LocalStorage.SaveFlag("seen", "items", seen));
        Assert.Contains("tulip", Read("7/seen"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_flag_that_could_not_be_written_goes_with_the_next_try(bool wasRead)
    {
        if (wasRead) LocalStorage.GetFlags("blocked");
        Directory.CreateDirectory(Path.Combine(Device, "7/blocked"));
        Assert.False(LocalStorage.SaveFlag("blocked", "coins", 3));
        Assert.Single(TakeErrors());
        Assert.Equal(3, LocalStorage.GetFlag("blocked", "coins", 0));

        Directory.Delete(Path.Combine(Device, "7/blocked"));
        Assert.True(LocalStorage.SaveFlag("blocked", "coins", 3));
        Assert.Equal(["7/blocked"], Everything);
    }

    [Fact]
    public void A_damaged_flag_file_reads_as_empty_and_is_replaced()
    {
        Write("7/inventory", "{\"coins\":");
        Assert.Empty(LocalStorage.GetFlags("inventory"));
        Assert.StartsWith("Deserialization of JSON failed as a dictionary. Json: ", Assert.Single(TakeErrors()));
        LocalStorage.SaveFlags("inventory", new Dictionary<string, object?> { ["a"] = 1, ["b"] = 2, ["c"] = 3 });
        LocalStorage.DeleteFlags("inventory", ["missing", "a", "b"]);
        LocalStorage.DeleteFlag("inventory", "missing");
        Assert.Equal("""{"c":3}""", Read("7/inventory"));
    }

    [Fact]
    public void Settings_of_the_device_outlive_a_change_of_player()
    {
        LocalStorage.SaveConfig("clock", 3600L);
        LocalStorage.SaveGlobalFlag("language", "deDE");
        LocalStorage.SetUser(8);
        (LocalStorage.Configs, LocalStorage.GlobalFlags) = (null, null);
        Assert.Equal((3600L, "deDE", "none"),
            (LocalStorage.GetConfig("clock", 0L), LocalStorage.GetGlobalFlag("language", ""), LocalStorage.GetGlobalFlag("other", "none")));
    }

    [Fact]
    public void The_first_play_ends_once()
    {
        Assert.Equal((true, 7), (LocalStorage.IsFirstPlay(), LocalStorage.GetUserID()));
        LocalStorage.SetInstallComplete();
        LocalStorage.SetUser(8);
        Assert.Equal((false, 7), (LocalStorage.IsFirstPlay(), LocalStorage.GetUserID()));
        LocalStorage.SetInstallComplete();
        Assert.Equal(["Attempting to set first play flag a second time."], TakeErrors());
    }

    [Theory]
    [InlineData("../../evil")]
    [InlineData("../8/inventory")]
    [InlineData("/tmp/evil")]
    public void A_name_cannot_lead_out_of_its_folder(string name)
    {
        Assert.Throws<IOException>(() => LocalStorage.SaveFile(name, "x"));
        Assert.Throws<IOException>(() => LocalStorage.DeleteUserFile(name));
    }

    sealed class Diary : IJsonSaveable
    {
        public bool IsDirty { get; set; }
        public string Filename => "notes/diary";
        public string Text { get; set; } = "";
        public string ToJSON() => JSONUtils.ToJsonString(new { text = Text });
        public void FromJSON(Dictionary<string, object?> dict) => Text = dict.GetString("text");
    }

    [Fact]
    public void A_record_is_saved_only_when_it_has_changed()
    {
        var diary = new Diary { Text = "Watered." };
        LocalStorage.Save(diary);
        Assert.False(LocalStorage.Exists(diary.Filename));
        diary.IsDirty = true;
        LocalStorage.Save(diary);
        var read = new Diary();
        LocalStorage.Load(read);
        Assert.Equal(("Watered.", false), (read.Text, diary.IsDirty));
    }
}
