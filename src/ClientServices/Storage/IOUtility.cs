using System.Security.Cryptography;
using System.Text;
using Stage;
using FileUtility = Kinloft.Common.Infrastructure.FileUtility;

namespace Kinloft.Client.Services;

/// Paths and names for the services' files.
public static class IOUtility
{
    const int MaxEnvironmentNamespaceLength = 32;

    /// HMAC key for folder names, so that they can't be looked up in tables of known hashes. If it changes, existing folders aren't found any more.
    static readonly byte[] folderNameKey = "addresses-become-folder-names-32"u8.ToArray();

    static string environmentFolder = "";

    /// The system may empty it at any time.
    public static string TemporaryCachePath => Folders.Cache;

    /// Each backend has a folder of its own, so that a test server never sees what belongs to the live one.
    public static string PersistentDataPath => Path.Combine(Folders.Data, environmentFolder);

    public static CorrowinEnvironment? Environment
    {
        set
        {
            string name = value?.EnvironmentName.Trim() ?? "";
            environmentFolder = EncodeFileName(name[..Math.Min(name.Length, MaxEnvironmentNamespaceLength)]);
            Directory.CreateDirectory(PersistentDataPath);

            // Permissions: the folder contains the player's session token. On Windows, other users have no access to it anyway.
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(PersistentDataPath, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
    }

    public static string EncodeFileName(string filename) => FileUtility.EncodeFileName(filename);

    public static string GetDirectoryNameForUrl(string url) =>
        Convert.ToHexStringLower(HMACMD5.HashData(folderNameKey, Encoding.UTF8.GetBytes(url)));

    /// The folder isn't created.
    public static string DirectoryPathForUrl(string? url, bool useTemporaryStorage, string? subdirectory) => Path.Combine(
        useTemporaryStorage ? TemporaryCachePath : PersistentDataPath,
        subdirectory ?? "",
        string.IsNullOrEmpty(url) ? "" : GetDirectoryNameForUrl(url));

    public static string GetTempFileName() => Path.Combine(TemporaryCachePath, Path.GetRandomFileName());
}
