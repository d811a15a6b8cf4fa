using System.Diagnostics;

public static class TestFolder
{
    /// Folder for content that servers generate. All test projects share it, so that it is generated only once.
    public static string Content { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../artifacts/content"));

    /// Deletes a folder. Threads that a test has left behind may still write into it for a moment, so this is repeated.
    public static void Delete(string folder)
    {
        var patience = Stopwatch.StartNew();
        while (Directory.Exists(folder))
        {
            try { Directory.Delete(folder, recursive: true); }
            catch (IOException) when (patience.Elapsed < TimeSpan.FromSeconds(30)) { Thread.Sleep(20); }
        }
    }
}
