using Hollyrest;
using Stage;

/// A test with an empty device of its own and player 7 on it.
public abstract class StorageTest : StageTest
{
    protected StorageTest()
    {
        Folders.Data = Device;
        LocalStorage.SetUser(7);
        (LocalStorage.Configs, LocalStorage.GlobalFlags) = (null, null);
        // The first frame installs the synchronisation context: from here on, awaits continue on this thread, within frames.
        Frames(1);
    }

    protected string Device { get; } = Directory.CreateTempSubdirectory("hollyrest").FullName;

    protected string Write(string path, string content = "old", int daysAgo = 0)
    {
        path = Path.Combine(Device, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
        File.SetLastAccessTime(path, DateTime.Now.AddDays(-daysAgo));
        return path;
    }

    protected string Read(string path) => File.ReadAllText(Path.Combine(Device, path));

    /// All files on the device but the preferences and checksums, as paths with slashes.
    protected string[] Everything =>
        [.. Directory.GetFiles(Device, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Device, file).Replace('\\', '/'))
            .Where(static file => file != "preferences.json" && !file.EndsWith(".sum"))
            .Order()];

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(Device);
    }
}
