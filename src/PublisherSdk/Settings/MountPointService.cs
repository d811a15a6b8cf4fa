using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Corrowin.ErrorReporter;

namespace Aldervane;

/// Gives each package folders of its own among the player's files.
public static class MountPointService
{
    /// Nothing but a sign that folders of these packages lie beside it.
    const string Marker = "corrowin_7c1e94b05fa24d3886b2f0d9e35a617c";

    static readonly ConcurrentDictionary<(string Root, string Identifier), string> folders = [];

    // In bytes, with the game's own files.
    public static long LocalPersistentUsedStorage => MountPoint.Measure(Folders.Data);
    public static long LocalTemporaryUsedStorage => MountPoint.Measure(Folders.Cache);

    public static MountPoint GetMountPointForLocalPersistentStorage(string identifier) => Make(Folders.Data, identifier);

    /// Null when it can't be had, of which the publisher hears. What would have been kept there lasts as long as the game runs.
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

    /// It may be emptied at any time.
    public static MountPoint GetMountPointForLocalTemporaryStorage(string identifier) => Make(Folders.Cache, identifier);

    /// For a package that had another folder before there were these. It says so before it asks for the first time, and can't change its mind.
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

    /// A folder somewhere else, which must be there.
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
