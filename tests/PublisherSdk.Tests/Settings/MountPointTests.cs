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
}
