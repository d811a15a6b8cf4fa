using System.Security.Cryptography;
using System.Text;

namespace Aldervane;

/// Gives each package folders of its own among the player's files.
public static class MountPointService
{
    public static MountPoint GetMountPointForLocalPersistentStorage(string identifier) => Make(Folders.Data, identifier);

    /// It may be emptied at any time.
    public static MountPoint GetMountPointForLocalTemporaryStorage(string identifier) => Make(Folders.Cache, identifier);

    static MountPoint Make(string root, string identifier) =>
        new(Directory.CreateDirectory(Path.Combine(root, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(identifier))))).FullName);
}
