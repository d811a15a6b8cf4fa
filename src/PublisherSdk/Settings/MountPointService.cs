using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Corrowin.ErrorReporter;

namespace Aldervane;

/// Gives each package folders of its own among the player's files.
public static class MountPointService
{
    /// Name of an empty file which marks a folder that contains mount points.
    const string Marker = "corrowin_7c1e94b05fa24d3886b2f0d9e35a617c";

    static readonly ConcurrentDictionary<(string Root, string Identifier), string> folders = [];

    // Used storage in bytes, including the game's own files.
    public static long LocalPersistentUsedStorage => MountPoint.Measure(Folders.Data);
    public static long LocalTemporaryUsedStorage => MountPoint.Measure(Folders.Cache);

    public static MountPoint GetMountPointForLocalPersistentStorage(string identifier) => Make(Folders.Data, identifier);

    /// Null if the folder can't be created, which is logged. The caller then keeps its data in memory only.
    public static MountPoint? TryGetMountPointForLocalPersistentStorage(string identifier)
    {
        try { return GetMountPointForLocalPersistentStorage(identifier); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            string message = $"Unable to get mount point with identifier \"{identifier}\" :: {exception.Message}";
            XKWLogger.LogError(message, nameof(MountPointService));
            ErrorReporterPackage.ErrorReporterApi?.Log(message, nameof(MountPointService));
            return null;
        }
    }

    /// A folder in the cache, which may be emptied at any time.
    public static MountPoint GetMountPointForLocalTemporaryStorage(string identifier) => Make(Folders.Cache, identifier);

    /// Makes a package use an existing folder instead of a generated one. Call it before the package first gets its mount point; later calls have no effect.
    public static void AddLegacyPathForPersistentStorageIdentifier(string identifier, string relativePath) =>
        AddLegacyPath(Folders.Data, identifier, relativePath);

    /// <inheritdoc cref="AddLegacyPathForPersistentStorageIdentifier"/>
    public static void AddLegacyPathForTemporalStorageIdentifier(string identifier, string relativePath) =>
        AddLegacyPath(Folders.Cache, identifier, relativePath);

    static void AddLegacyPath(string root, string identifier, string relativePath)
    {
        ArgumentException.ThrowIfNullOrEmpty(identifier);
        folders.TryAdd((root, identifier), MountPoint.Inside(root, relativePath));
    }

    /// A mount point for an existing folder anywhere on the disk.
    public static MountPoint GetMountPointForExternalStorage(string path) => Directory.Exists(path)
        ? new(Path.GetFullPath(path))
        : throw new DirectoryNotFoundException($"[StandardMountPointService] External Directory must exist. Path: {path}");

    static MountPoint Make(string root, string identifier)
    {
        ArgumentException.ThrowIfNullOrEmpty(identifier);
        string folder = folders.GetOrAdd((root, identifier),
            static key => Path.Combine(key.Root, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(key.Identifier)))));
        string path = Directory.CreateDirectory(folder).FullName;
        File.OpenHandle(Path.Combine(root, Marker), FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite).Dispose();
        return new(path);
    }
}
