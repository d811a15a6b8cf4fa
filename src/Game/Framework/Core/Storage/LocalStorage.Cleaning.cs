namespace Hollyrest;

/// Keeps downloaded content from filling the disk.
public static partial class LocalStorage
{
    const int OldFilesByDays = 10;
    const int OldFilesByDaysWhenFull = 3;

    /// The game's own server keeps here what it publishes, and would have to make it anew.
    const string Published = "content";

    static readonly string[] directoriesToClear = ["images", "items", "levels", "renders", "videos", "audio", "pins", "prod", PackageCreator.Root];

    /// What the services keep beside the player's own folder.
    static readonly string[] servicesFiles = ["zq-config-v1.dat", "Prices.dat", "CachedStorefronts-v3.dat"];
    const string ServicesCache = "DiskBasedCacheDirectory";

    /// All there is below a folder, hidden things too, but not what links lead to.
    static readonly EnumerationOptions allBelow = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    static int extendedLeaveThresholdInDays = 7;
    static float extendedLeavePercentage = 0.3f;

    public static void SetConfigs(int extendedLeave, float clearPercentage) =>
        (extendedLeaveThresholdInDays, extendedLeavePercentage) = (extendedLeave, clearPercentage);

    // ---- finding and measuring ----

    /// The folder of this name directly in the root, or else one level below. Names are compared to the letter on every system:
    /// "prod" holds content, "Prod" the player's session.
    public static DirectoryInfo? SearchDirectories(string root, string directoryName) => !Directory.Exists(root) ? null
        : Directory.EnumerateDirectories(root).Prepend(root)
            .SelectMany(static folder => new DirectoryInfo(folder).EnumerateDirectories())
            .FirstOrDefault(found => found.Name == directoryName);

    /// The folders whose old files may go. Gardens that aren't handed in yet are in none of them: they can't be fetched again.
    /// Bundles go with their edition.
    public static List<DirectoryInfo> GetDirectoryInfos() =>
    [
        .. directoriesToClear.Where(static name => name != PackageCreator.Root)
            .Select(static name => SearchDirectories(Folders.Data, name)).OfType<DirectoryInfo>()
            .Where(static folder => !IsOfPlayer(folder.FullName)),
    ];

    /// What he has seen can't be fetched again. His folder bears his number.
    static bool IsOfPlayer(string folder)
    {
        string first = Path.GetRelativePath(Folders.Data, folder).Split(Path.DirectorySeparatorChar)[0];
        return int.TryParse(first, out _) && !directoriesToClear.Contains(first);
    }

    public static Task<double> GetCacheMBSize() => Task.Run(static () =>
        !Directory.Exists(Folders.Data) ? 0
        : new DirectoryInfo(Folders.Data).EnumerateDirectories().Where(static folder => directoriesToClear.Contains(folder.Name))
            .SelectMany(FilesIn).Sum(static file => file.Exists ? file.Length : 0) / 1024.0 / 1024.0);

    // ---- deleting ----

    /// False when there is nothing that could be cleared.
    public static Task<bool> ClearCache() => Task.Run(static () =>
    {
        if (!Directory.Exists(Folders.Data)) return false;
        string published = Path.Combine(Folders.Data, Published) + Path.DirectorySeparatorChar;
        var folders = Directory.GetDirectories(Folders.Data, "*", allBelow)
            .Where(folder => directoriesToClear.Contains(Path.GetFileName(folder)) && !folder.StartsWith(published) && !IsOfPlayer(folder));
        // Files bear a time that is a little behind.
        var begun = DateTime.UtcNow.AddSeconds(-1);
        foreach (string folder in folders)
            try { DeleteFolder(folder); }
            // The game goes on downloading: what has only just come stays.
            catch (IOException) when (!FilesIn(new(folder)).Exists(file => file.Exists && file.LastWriteTimeUtc < begun)) { }
        return true;
    });

    /// Deletes what nobody has looked at for so many days.
    public static Task<bool> ClearOldFiles(int amount = OldFilesByDays)
    {
        var latest = DateTime.Now.AddDays(-amount);
        return DeleteFrom(GetDirectoryInfos(), files => files.Where(file => file.LastAccessTime < latest));
    }

    /// Deletes this part of each folder's files, beginning with those that nobody has looked at for longest.
    public static Task<bool> ClearOldestPercentileFiles(float percent) =>
        DeleteFrom(GetDirectoryInfos(), files => files.OrderBy(static file => file.LastAccessTime).Take((int)MathF.Round(percent * files.Count)));

    static Task<bool> DeleteFrom(List<DirectoryInfo> folders, Func<List<FileInfo>, IEnumerable<FileInfo>> choose) => Task.Run(() =>
    {
        foreach (var folder in folders)
            foreach (var file in choose(FilesIn(folder))) file.Delete();
        return true;
    });

    static List<FileInfo> FilesIn(DirectoryInfo folder) => Directory.Exists(folder.FullName) ? [.. folder.EnumerateFiles("*", allBelow)] : [];

    // ---- when to ----

    /// The routine clean-up. It runs by itself. After a long time more goes, but not again with the next look elsewhere.
    public static void CheckForOldFiles()
    {
        bool isReturning = IsReturningFromExtendedLeave();
        if (isReturning) SetLastVisitTime();
        CleanUp(isReturning ? ClearOldestPercentileFiles(extendedLeavePercentage) : ClearOldFiles());
    }

    public static void HandleDiskFullException() => CleanUp(ClearOldFiles(OldFilesByDaysWhenFull));

    /// Makes room when a write has failed because there was none.
    public static void HandleIOException(Exception e)
    {
        if (IsDiskFullException(e)) HandleDiskFullException();
    }

    public static bool IsDiskFullException(Exception ex) => OperatingSystem.IsWindows()
        ? (uint)ex.HResult is 0x80070070 or 0x80070027
        : ex is IOException && ex.HResult is 28 or 122; // no space left, quota exceeded

    /// Whoever listens looks at how much room there is now.
    static async void CleanUp(Task deletion)
    {
        try { await deletion; }
        catch (Exception exception)
        {
            Log.LogException(exception, "Old files can't be deleted");
            return;
        }
        EventManager.Invoke(EngineEvent.OnDiskFull);
    }

    /// Makes the device forget the player, for developers.
    public static Task<bool> DeleteUser()
    {
        string folder = BuildSettings.IsDebugBuild ? PathTo("", EnvironmentSettings.Environment.ToString()) : Folders.Data;
        // The services keep a folder for each environment, the game has one for each player.
        string[] players = userId.Length > 0 ? [Path.Combine(folder, userId), UserPath] : [];
        return Task.Run(() =>
        {
            try
            {
                foreach (string one in (string[])[Path.Combine(folder, ServicesCache), .. players]) DeleteFolder(one);
                foreach (string file in servicesFiles) DeleteFile(Path.Combine(folder, file));
                return true;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Output.Error(exception.ToString());
                return false;
            }
        });
    }
}
