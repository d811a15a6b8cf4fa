namespace Stage;

/// Where files live on this machine.
public static class Folders
{
    /// Size of the test file in bytes, about as much as the game writes at a time.
    const int Trial = 256 * 1024;

    static string? data, cache;

    /// Kept between runs: the player's files and downloaded content.
    public static string Data
    {
        // On a fresh account the system's own folder may not be there yet.
        get => data ??= Own(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify));
        set => data = TryCreate(value);
    }

    /// May be emptied at any time.
    public static string Cache
    {
        // The system's temporary folder may be shared by all users of the computer, so the cache lies in the data folder.
        get => cache ?? Made(Path.Combine(Data, "cache"));
        set => cache = Made(value);
    }

    /// Shipped with the program; never written.
    public static string Resources { get; set; } = Path.Combine(AppContext.BaseDirectory, "Resources");

    /// Writes a test file and returns the exception if that fails, such as for a full disk; null if it succeeds.
    public static Exception? FindWriteError()
    {
        string trial = Path.Combine(Data, $"trial{Environment.ProcessId}");
        try
        {
            Made(Data);
            File.WriteAllBytes(trial, new byte[Trial]);
            File.Delete(trial);
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            try { File.Delete(trial); } catch (Exception again) when (again is IOException or UnauthorizedAccessException) { /* it was never there */ }
            return exception;
        }
    }

    /// Returns the full path of a file in a folder. Guards against path traversal: throws an IOException if a name from outside leads out of the folder.
    public static string Inside(string folder, string path)
    {
        string root = Path.GetFullPath(folder), full = Path.GetFullPath(Path.Combine(root, path));
        bool isInside = Path.GetRelativePath(root, full) is var way && !Path.IsPathRooted(way) && way.Split(Path.DirectorySeparatorChar)[0] != "..";
        return isInside ? full : throw new IOException($"\"{path}\" leads out of {root}.");
    }

    static string Own(string parent) => TryCreate(Path.Combine(parent.Length > 0 ? parent : Path.GetTempPath(), Product.Name));

    /// Creates the folder. Errors are ignored here, so that the game can start and tell the player about them.
    static string TryCreate(string path)
    {
        try { return Made(path); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return Path.GetFullPath(path); }
    }

    /// Creates a folder that only this user can open, since it holds the credentials of the player's account.
    static string Made(string path)
    {
        const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        return (OperatingSystem.IsWindows() ? Directory.CreateDirectory(path) : Directory.CreateDirectory(path, Own)).FullName;
    }
}
