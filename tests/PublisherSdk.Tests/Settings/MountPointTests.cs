using System.Text;

public class MountPointTests : SdkTest
{
    [Fact]
    public void Each_package_keeps_its_files_to_itself()
    {
        var ads = MountPointService.GetMountPointForLocalPersistentStorage("ads");
        ads.WriteAllText("caps/today.json", "{}");
        ads.AppendAllText("caps/today.json", "[]");
        ads.MoveFile("caps\\today.json", "caps/yesterday.json");
        ads.Copy("caps/yesterday.json", "copy.json");
        Assert.Equal("{}[]", MountPointService.GetMountPointForLocalPersistentStorage("ads").ReadAllText("copy.json"));
        Assert.Equal((8, false), (ads.UsedStorage, MountPointService.GetMountPointForLocalPersistentStorage("support").Exists("copy.json")));
        Assert.Equal([Path.Combine("caps", "yesterday.json")], ads.GetFiles("caps", "*.json"));
        ads.DeleteDirectory("caps", recursive: true);
        Assert.Equal(["copy.json"], ads.GetFiles());
    }

    [Fact]
    public void Folders_move_and_files_take_each_others_place()
    {
        var ads = MountPointService.GetMountPointForLocalPersistentStorage("ads");
        ads.WriteAllLines("new/list", ["rose", "tulip"]);
        ads.AppendAllLines("new/list", ["käfer"]);
        ads.WriteAllText("old/list", "käfer", Encoding.Latin1);
        Assert.Equal(("käfer", 5), (ads.ReadAllText("old/list", Encoding.Latin1), ads.ReadAllBytes("old/list").Length));
        ads.Replace("new/list", "old/list", "old/backup");
        Assert.Equal(["rose", "tulip", "käfer"], ads.ReadAllLines("old/list"));
        Assert.Equal("käfer", ads.ReadAllText("old/backup", Encoding.Latin1));
        ads.MoveDirectory("old", "new/older");
        Assert.Equal(["new"], ads.GetDirectories());
        Assert.Equal([Path.Combine("new", "older")], ads.GetDirectories("new", "old*"));
        Assert.Throws<IOException>(() => ads.MoveDirectory("new", "../elsewhere"));
        Assert.Throws<IOException>(() => ads.Replace("new/older/list", "new/older/backup", "/tmp/backup"));

        MountPointService.GetMountPointForLocalPersistentStorage("support").WriteAllBytes("a/b", new byte[1000]);
        Assert.InRange(MountPointService.LocalPersistentUsedStorage, ads.UsedStorage + 1000, ads.UsedStorage + 5000);
    }

    [Fact]
    public void Folders_elsewhere_must_be_there()
    {
        string elsewhere = Path.Combine(Folders.Data, "elsewhere");
        Assert.Throws<DirectoryNotFoundException>(() => MountPointService.GetMountPointForExternalStorage(elsewhere));
        Directory.CreateDirectory(elsewhere);
        MountPointService.GetMountPointForExternalStorage(elsewhere).WriteAllText("found", "");
        Assert.True(File.Exists(Path.Combine(elsewhere, "found")));
    }

    [Theory]
    [InlineData("../other")]
    [InlineData("a/../../other")]
    [InlineData("..\\other")]
    [InlineData("/etc/passwd")]
    public void No_path_leads_out(string path)
    {
        var ads = MountPointService.GetMountPointForLocalPersistentStorage("ads");
        Assert.Throws<IOException>(() => ads.WriteAllText(path, ""));
        Assert.Throws<IOException>(() => ads.Exists(path));
    }

    [Fact]
    public void A_package_finds_the_folder_that_it_had_before()
    {
        MountPointService.AddLegacyPathForPersistentStorageIdentifier("events", "old/events");
        MountPointService.AddLegacyPathForPersistentStorageIdentifier("events", "elsewhere");
        var events = MountPointService.GetMountPointForLocalPersistentStorage("events");
        events.WriteAllText("today", "rose");
        Assert.Equal("rose", File.ReadAllText(Path.Combine(Folders.Data, "old", "events", "today")));
        Assert.Equal(Path.GetPathRoot(Folders.Data), events.GetDirectoryRoot("today"));
        Assert.Throws<IOException>(() => MountPointService.AddLegacyPathForTemporalStorageIdentifier("events", "../events"));

        // A legacy path has no effect on a folder that is already in use.
        MountPointService.GetMountPointForLocalPersistentStorage("caps").WriteAllText("today", "rose");
        MountPointService.AddLegacyPathForPersistentStorageIdentifier("caps", "old/caps");
        Assert.Equal("rose", MountPointService.GetMountPointForLocalPersistentStorage("caps").ReadAllText("today"));
    }
}
