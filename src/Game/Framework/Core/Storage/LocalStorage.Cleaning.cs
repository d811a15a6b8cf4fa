namespace Hollyrest;

/// Keeps downloaded content from filling the disk.
public static partial class LocalStorage
{
    const int OldFilesByDays = 10;
    const int MaxUnusedDaysWhenFull = 3;

    /// Folder of the content that the local server publishes. Never cleared, since the server would have to generate everything again.
    const string PublishedFolder = "content";

    static readonly string[] directoriesToClear = ["images", "items", "levels", "renders", "videos", "audio", "pins", "prod", PackageCreator.Root];

    /// Files that the client services store beside the player's folder.
    static readonly string[] servicesFiles = ["zq-config-v1.dat", "Prices.dat", "CachedStorefronts-v3.dat"];
    const string ServicesCache = "DiskBasedCacheDirectory";

    /// Recursive, including hidden files, but without following symbolic links.
    static readonly EnumerationOptions recursiveSearch = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    static int extendedLeaveThresholdInDays = 7;
    static float extendedLeavePercentage = 0.3f;

    public static void SetConfigs(int extendedLeave, float clearPercentage) =>
        (extendedLeaveThresholdInDays, extendedLeavePercentage) = (extendedLeave, clearPercentage);

    // ---- finding and measuring ----

    /// Finds a folder by name, in the root or one level below. Case-sensitive on every system: "prod" holds content, "Prod" the player's session.
    public static DirectoryInfo? SearchDirectories(string root, string directoryName) => !Directory.Exists(root) ? null
        : Directory.EnumerateDirectories(root).Prepend(root)
            .SelectMany(static folder => new DirectoryInfo(folder).EnumerateDirectories())
            .FirstOrDefault(found => found.Name == directoryName);

    /// Folders whose old files may be deleted. Gardens that aren't submitted yet are in none of them, since they can't be downloaded again; bundles are deleted
    /// by GameDataManager with their whole edition.
    public static List<DirectoryInfo> GetDirectoryInfos() =>
    [
        .. directoriesToClear.Where(static name => name != PackageCreator.Root)
            .Select(static name => SearchDirectories(Folders.Data, name)).OfType<DirectoryInfo>()
            .Where(static folder => !IsInPlayerFolder(folder.FullName)),
    ];

    /// Whether the folder lies in a player's folder, which is named after the player's id. Files there can't be downloaded again.
    static bool IsInPlayerFolder(string folder)
    {
        string first = Path.GetRelativePath(Folders.Data, folder).Split(Path.DirectorySeparatorChar)[0];
        return int.TryParse(first, out _) && !directoriesToClear.Contains(first);
    }

    public static Task<double> GetCacheMBSize() => Task.Run(static () =>
        !Directory.Exists(Folders.Data) ? 0
        : new DirectoryInfo(Folders.Data).EnumerateDirectories().Where(static folder => directoriesToClear.Contains(folder.Name))
            .SelectMany(FilesIn).Sum(static file => file.Exists ? file.Length : 0) / 1024.0 / 1024.0);

    // ---- deleting ----

    /// Deletes the downloaded pictures, models, sounds and videos, but not the tables of the content. False if there is no data folder.
    public static Task<bool> ClearCache() => Task.Run(static () =>
    {
        if (!Directory.Exists(Folders.Data)) return false;
        string published = Path.Combine(Folders.Data, PublishedFolder) + Path.DirectorySeparatorChar;
        var folders = Directory.GetDirectories(Folders.Data, "*", recursiveSearch)
            .Where(folder => directoriesToClear.Contains(Path.GetFileName(folder)) && !folder.StartsWith(published) && !IsInPlayerFolder(folder));
        // File timestamps lag slightly behind the system clock.
        var begun = DateTime.UtcNow.AddSeconds(-1);
        foreach (string folder in folders)
            try { DeleteFolder(folder); }
            // Race condition: a download may add a file during the deletion. The error is ignored if only such new files are left.
            catch (IOException) when (!FilesIn(new(folder)).Exists(file => file.Exists && file.LastWriteTimeUtc < begun)) { }
        return true;
    });

    /// Deletes the files in the folders of GetDirectoryInfos that haven't been accessed for the given number of days.
    public static Task<bool> ClearOldFiles(int amount = OldFilesByDays)
    {
        var latest = DateTime.Now.AddDays(-amount);
        return DeleteFrom(GetDirectoryInfos(), files => files.Where(file => file.LastAccessTime < latest));
    }

    /// Deletes a fraction (0 to 1) of the files in each folder, the least recently accessed first.
    public static Task<bool> ClearOldestPercentileFiles(float percent) =>
        DeleteFrom(GetDirectoryInfos(), files => files.OrderBy(static file => file.LastAccessTime).Take((int)MathF.Round(percent * files.Count)));

    static Task<bool> DeleteFrom(List<DirectoryInfo> folders, Func<List<FileInfo>, IEnumerable<FileInfo>> choose) => Task.Run(() =>
    {
        foreach (var folder in folders)
            foreach (var file in choose(FilesIn(folder))) file.Delete();
        return true;
    });

    static List<FileInfo> FilesIn(DirectoryInfo folder) => Directory.Exists(folder.FullName) ? [.. folder.EnumerateFiles("*", recursiveSearch)] : [];

    // ---- triggers ----

    /// Starts the routine clean-up in the background. After a long absence it deletes more, but only once, since the last visit time is updated first.
    public static void CheckForOldFiles()
    {
        bool isReturning = IsReturningFromExtendedLeave();
        if (isReturning) SetLastVisitTime();
        CleanUp(isReturning ? ClearOldestPercentileFiles(extendedLeavePercentage) : ClearOldFiles());
    }

    public static void HandleDiskFullException() => CleanUp(ClearOldFiles(MaxUnusedDaysWhenFull));

    /// Starts a clean-up if the exception means that the disk is full.
    public static void HandleIOException(Exception e)
    {
        if (IsDiskFullException(e)) HandleDiskFullException();
    }

    public static bool IsDiskFullException(Exception ex) => OperatingSystem.IsWindows()
        ? (uint)ex.HResult is 0x80070070 or 0x80070027
        : ex is IOException && ex.HResult is 28 or 122; // no space left, quota exceeded

    /// Waits for the deletion, then raises OnDiskFull so that its listener checks the free space.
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

    /// Deletes the player's files and those of the client services from this device. For developers.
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
