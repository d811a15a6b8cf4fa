using System.IO.Compression;
using System.Security.Cryptography;
using Stage;

namespace Kinloft.Client.Services;

/// How a downloaded file is stored.
public enum FileHandlerStrategy
{
    AsZip,
    AsRaw,

    /// The file's content decides whether it is a zip file.
    Unknown,
}

/// A package of downloadable content (DLC).
/// <param name="Hash">Expected MD5 hash; null if the server only sends it with the download.</param>
/// <param name="FileName">Name on the device, for a package that is a single file.</param>
sealed record DlcPackage(string Name, string? Url, string? Hash, FileHandlerStrategy Strategy, string? FileName)
{
    const string NonZippedContentsFilename = "AssetBundle";

    public static string GetFileHash(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }

    /// Unpacks the download into the folder, and returns the size in bytes. Path traversal: an entry that leads out of the folder throws an exception.
    public ulong Unpack(string download, string folder)
    {
        if (Strategy == FileHandlerStrategy.AsZip || Strategy == FileHandlerStrategy.Unknown && IsZipFile(download))
        {
            ZipFile.ExtractToDirectory(download, folder);
        }
        else
        {
            Directory.CreateDirectory(folder);
            File.Move(download, Folders.Inside(folder, FileName ?? NonZippedContentsFilename));
        }
        return SizeOf(folder);
    }

    public static ulong SizeOf(string folder) => (ulong)new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);

    static bool IsZipFile(string path)
    {
        try
        {
            using var archive = ZipFile.OpenRead(path);
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
