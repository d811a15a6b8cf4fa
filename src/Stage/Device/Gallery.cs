namespace Stage;

/// The pictures that the player keeps on this computer.
public static class Gallery
{
    static readonly string[] extensions = [".jpg", ".jpeg", ".jfif", ".png", ".webp"];

    static readonly EnumerationOptions searchOptions = new() { RecurseSubdirectories = true, MaxRecursionDepth = 3 };

    /// The pictures folder. Its existence isn't verified, because players are shown the path even if they still have to create it.
    public static string Folder { get; set; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    /// Returns the paths of all pictures, newest first.
    public static Task<List<string>> Find() => Task.Run(static () => !Directory.Exists(Folder)
        ? []
        : new DirectoryInfo(Folder).EnumerateFiles("*", searchOptions)
            .Where(static file => extensions.Contains(file.Extension.ToLowerInvariant()))
            .OrderByDescending(static file => file.LastWriteTimeUtc)
            .Select(static file => file.FullName).ToList());
}
