using System.Security.Cryptography;
using System.Text;

namespace Aldervane;

/// Gives each package a folder of its own among the player's files.
public static class MountPointService
{
    public static string GetMountPointForLocalPersistentStorage(string identifier) =>
        Directory.CreateDirectory(Path.Combine(Folders.Data, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(identifier))))).FullName;
}
