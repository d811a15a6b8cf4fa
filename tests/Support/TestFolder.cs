using System.Diagnostics;

public static class TestFolder
{
    /// What servers publish: the same in all tests of all projects, which make it once.
    public static string Content { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../artifacts/content"));

    /// Threads that a test leaves behind may write there for a moment longer.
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
