using System.IO.Compression;
using System.Security.Cryptography;
using Stage;

namespace Kinloft.Client.Services;

/// What a download turns out to be.
public enum FileHandlerStrategy
{
    AsZip,
    AsRaw,

    /// The file itself tells.
    Unknown,
}

/// A package that is to be fetched.
/// <param name="Hash">Null when only the server's answer tells it.</param>
/// <param name="FileName">What a single file is called on the device.</param>
sealed record DlcPackage(string Name, string? Url, string? Hash, FileHandlerStrategy Strategy, string? FileName)
{
    const string NonZippedContentsFilename = "AssetBundle";

    public static string GetFileHash(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }

    /// Returns how many bytes that makes. An entry that would lead out of the folder fails.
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
