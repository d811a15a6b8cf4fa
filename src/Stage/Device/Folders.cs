namespace Stage;

/// Where files live on this machine.
public static class Folders
{
    static string? data, cache;

    /// Kept between runs: the player's files and downloaded content.
    public static string Data
    {
        // On a fresh account the system's own folder may not be there yet.
        get => data ??= Made(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create));
        set => data = Directory.CreateDirectory(value).FullName;
    }

    /// May be emptied at any time.
    public static string Cache
    {
        get => cache ??= Made(Path.GetTempPath());
        set => cache = Directory.CreateDirectory(value).FullName;
    }

    /// Shipped with the program; never written.
    public static string Resources { get; set; } = Path.Combine(AppContext.BaseDirectory, "Resources");

    /// The full path of something in a folder. Names that come from outside can't lead out of it: they fail as an IOException.
    public static string Inside(string folder, string path)
    {
        string root = Path.GetFullPath(folder), full = Path.GetFullPath(Path.Combine(root, path));
        bool isInside = Path.GetRelativePath(root, full) is var way && !Path.IsPathRooted(way) && way.Split(Path.DirectorySeparatorChar)[0] != "..";
        return isInside ? full : throw new IOException($"\"{path}\" leads out of {root}.");
    }

    static string Made(string parent) =>
        Directory.CreateDirectory(Path.Combine(parent.Length > 0 ? parent : Path.GetTempPath(), Product.Name)).FullName;
}
