namespace Stage;

/// Writes files atomically: even after a crash, a reader finds either the old content or the new, never a part.
public static class AtomicFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = Begin(path, out string beside);
        try { file.Write(bytes); }
        catch { Discard(file, beside); throw; }
        Finish(file, beside, path);
    }

    public static void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// For content that is produced piece by piece.
    public static void Write(string path, Action<Stream> write)
    {
        using var file = Begin(path, out string beside);
        try { write(file); }
        catch { Discard(file, beside); throw; }
        Finish(file, beside, path);
    }

    /// Deletes temporary files of earlier runs that were killed while writing.
    public static void DeleteUnfinished(string folder)
    {
        // File times follow the system's clock, even where the game's clock differs.
        var latest = DateTime.UtcNow.AddMinutes(-1);
        var all = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        foreach (string file in Directory.EnumerateFiles(folder, $"*.{new string('?', 32)}.new", all))
            if (File.GetLastWriteTimeUtc(file) < latest) File.Delete(file);
    }

    /// Creates the temporary file that Finish moves to the path.
    internal static FileStream Begin(string path, out string beside)
    {
        path = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        beside = $"{path}.{Guid.NewGuid():N}.new";
        return new(beside, FileMode.CreateNew, FileAccess.Write, FileShare.None);
    }

    internal static void Finish(FileStream file, string beside, string path)
    {
        try
        {
            file.Flush(flushToDisk: true);
            file.Dispose();
            File.Move(beside, path, overwrite: true);
        }
        catch { Discard(file, beside); throw; }
    }

    internal static void Discard(FileStream file, string beside)
    {
        try { file.Dispose(); } catch (IOException) { /* a full disk fails again while closing */ }
        File.Delete(beside);
    }
}
