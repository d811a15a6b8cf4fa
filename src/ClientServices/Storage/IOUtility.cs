using System.Security.Cryptography;
using System.Text;
using Stage;
using FileUtility = Kinloft.Common.Infrastructure.FileUtility;

namespace Kinloft.Client.Services;

/// Where the services keep their files.
public static class IOUtility
{
    const int MaxEnvironmentNamespaceLength = 32;

    /// Keeps folder names from being looked up in tables of hashes. Another text would lose track of the folders there are.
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

            // The player's session lies here. On Windows, the folder of a user's data is closed to others already.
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
