namespace Stage;

/// The pictures that the player keeps on this computer.
public static class Gallery
{
    static readonly string[] endings = [".jpg", ".jpeg", ".jfif", ".png", ".webp"];

    static readonly EnumerationOptions allBelow = new() { RecurseSubdirectories = true, MaxRecursionDepth = 3 };

    /// Players are told of it even if it isn't there yet.
    public static string Folder { get; set; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    /// Their paths, the newest first.
    public static Task<List<string>> Find() => Task.Run(static () => !Directory.Exists(Folder) ? [] : new DirectoryInfo(Folder).EnumerateFiles("*", allBelow)
        .Where(static file => endings.Contains(file.Extension.ToLowerInvariant()))
        .OrderByDescending(static file => file.LastWriteTimeUtc)
        .Select(static file => file.FullName).ToList());
}
