using Kinloft.Common;
using Kinloft.Common.Infrastructure;

public class FileUtilityTests
{
    [Fact]
    public void AFolderGoesWithAllItHoldsButNotWithWhatItsLinksLeadTo()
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
