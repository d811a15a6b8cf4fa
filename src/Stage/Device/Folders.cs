namespace Stage;

/// Where files live on this machine.
public static class Folders
{
    /// In bytes: as much as the game's own files need at a time.
    const int Trial = 256 * 1024;

    static string? data, cache;

    /// Kept between runs: the player's files and downloaded content.
    public static string Data
    {
        // On a fresh account the system's own folder may not be there yet.
        get => data ??= Own(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify));
        set => data = Chosen(value);
    }

    /// May be emptied at any time.
    public static string Cache
    {
        // The system's own folder for such things may belong to all who use this computer.
        get => cache ?? Made(Path.Combine(Data, "cache"));
        set => cache = Made(value);
    }

    /// Shipped with the program; never written.
    public static string Resources { get; set; } = Path.Combine(AppContext.BaseDirectory, "Resources");

    /// What keeps files from being written at this moment, such as a full disk; null when nothing does.
    public static Exception? FindTrouble()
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

    /// The full path of something in a folder. Names that come from outside can't lead out of it: they fail as an IOException.
    public static string Inside(string folder, string path)
    {
        string root = Path.GetFullPath(folder), full = Path.GetFullPath(Path.Combine(root, path));
        bool isInside = Path.GetRelativePath(root, full) is var way && !Path.IsPathRooted(way) && way.Split(Path.DirectorySeparatorChar)[0] != "..";
        return isInside ? full : throw new IOException($"\"{path}\" leads out of {root}.");
    }

    static string Own(string parent) => Chosen(Path.Combine(parent.Length > 0 ? parent : Path.GetTempPath(), Product.Name));

    /// Where it can't be made, the game still begins: FindTrouble finds out why, and the player reads it.
    static string Chosen(string path)
    {
        try { return Made(path); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return Path.GetFullPath(path); }
    }

    /// What lies there is the player's alone, above all the way into the account.
    static string Made(string path)
    {
        const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        return (OperatingSystem.IsWindows() ? Directory.CreateDirectory(path) : Directory.CreateDirectory(path, Own)).FullName;
    }
}
