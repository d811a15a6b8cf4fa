using Kinloft.Common;
using Kinloft.Common.Infrastructure;

public class FileUtilityTests
{
    [Fact]
    public void A_folder_goes_with_all_it_holds_but_not_with_what_its_links_lead_to()
    {
        var outside = Directory.CreateTempSubdirectory();
        var folder = Directory.CreateTempSubdirectory();
        string kept = Path.Combine(outside.FullName, "kept");
        File.WriteAllText(kept, "");
        Directory.CreateSymbolicLink(Path.Combine(folder.FullName, "link"), outside.FullName);
        string locked = Path.Combine(folder.CreateSubdirectory("below").FullName, "locked");
        File.WriteAllText(locked, "");
        File.SetAttributes(locked, FileAttributes.ReadOnly);

        FileUtility.DeleteDirectory(folder.FullName, LogManager.NullLoggerInstance);
        FileUtility.DeleteDirectory(folder.FullName, LogManager.NullLoggerInstance);

        Assert.False(Directory.Exists(folder.FullName));
        Assert.True(File.Exists(kept));
        outside.Delete(recursive: true);
    }
}
