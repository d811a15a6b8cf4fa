using Hollyrest;
using Stage;

public class VersionManagerTests : GameTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public VersionManagerTests() => (Folders.Data, Product.Version) = (folder, "1.25.0");

    [Fact]
    public void Until_the_game_has_loaded_the_last_runs_version_counts()
    {
        Engine.Add<VersionManager>();
        VersionManager.SetPreviousVersionFile("1.19.3");
        VersionManager.SetPreviousVersionFile("no version");
        Assert.True(VersionManager.ShouldMigrate("1.20.01"));
        EventManager.Invoke(EngineEvent.OnGameLoaded);
        Assert.False(VersionManager.ShouldMigrate("1.20.01"));
    }

    [Fact]
    public void On_a_new_device_there_is_nothing_to_bring_up_to_date() => Assert.False(VersionManager.ShouldMigrate("1.25.0"));

    [Theory]
    [InlineData("1.2", "1.2.0", VersionManager.State.Higher)]
    [InlineData("1.2.0", "1.2", VersionManager.State.Lower)]
    [InlineData("1.10", "1.9", VersionManager.State.Lower)]
    [InlineData("1.2", "1.2", VersionManager.State.Same)]
    [InlineData("1.2", "two", VersionManager.State.Undefined)]
    public void Versions_are_compared_number_by_number(string one, string other, VersionManager.State expected) =>
        Assert.Equal(expected, VersionManager.CompareVersions(one, other));

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
