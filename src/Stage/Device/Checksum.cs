using System.Security.Cryptography;

namespace Stage;

/// Detects damaged files: stores a SHA-256 checksum beside a file and compares it later.
public static class Checksum
{
    const string Ending = ".sum";

    /// Stores the file's checksum. If the checksum itself gets damaged, the file merely counts as damaged and is made again.
    public static void Note(string path) => AtomicFile.Write(path + Ending, Of(path));

    /// Whether the file exists and matches its checksum. A file without a checksum counts as intact.
    public static bool Holds(string path) =>
        File.Exists(path) && (!File.Exists(path + Ending) || File.ReadAllBytes(path + Ending).AsSpan().SequenceEqual(Of(path)));

    /// Deletes the file and its checksum, if they exist.
    public static void Delete(string path)
    {
        foreach (string file in (string[])[path, path + Ending])
            if (File.Exists(file)) File.Delete(file);
    }

    static byte[] Of(string path)
    {
        using var file = File.OpenRead(path);
        return SHA256.HashData(file);
    }
}
