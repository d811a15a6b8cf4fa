using System.Security.Cryptography;
using System.Text;

namespace Aldervane;

/// Gives each package folders of its own among the player's files.
public static class MountPointService
{
    // In bytes, with the game's own files.
    public static long LocalPersistentUsedStorage => MountPoint.Measure(Folders.Data);
    public static long LocalTemporaryUsedStorage => MountPoint.Measure(Folders.Cache);

    public static MountPoint GetMountPointForLocalPersistentStorage(string identifier) => Make(Folders.Data, identifier);

    /// It may be emptied at any time.
    public static MountPoint GetMountPointForLocalTemporaryStorage(string identifier) => Make(Folders.Cache, identifier);

    /// A folder somewhere else, which must be there.
    public static MountPoint GetMountPointForExternalStorage(string path) => Directory.Exists(path)
        ? new(Path.GetFullPath(path))
        : throw new DirectoryNotFoundException($"[StandardMountPointService] External Directory must exist. Path: {path}");

    static MountPoint Make(string root, string identifier)
    {
        ArgumentException.ThrowIfNullOrEmpty(identifier);
        return new(Directory.CreateDirectory(Path.Combine(root, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(identifier))))).FullName);
    }
}
