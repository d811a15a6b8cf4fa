using System.Security.Cryptography;

namespace Stage;

/// Tells whether a file that was made or downloaded is still what it was, whatever the disk has done to it since.
public static class Checksum
{
    const string Ending = ".sum";

    /// Notes the file as it is now. A note that is damaged itself costs no more than making the file again.
    public static void Note(string path)
    {
        // Several servers may note the same file, or look at its note.
        string beside = $"{path}{Ending}.{Guid.NewGuid():N}.new";
        File.WriteAllBytes(beside, Of(path));
        File.Move(beside, path + Ending, overwrite: true);
    }

    /// False also when there is no such file. One that was never noted is taken as it is.
    public static bool Holds(string path) =>
        File.Exists(path) && (!File.Exists(path + Ending) || File.ReadAllBytes(path + Ending).AsSpan().SequenceEqual(Of(path)));

    /// The file and its note, if there are any.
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
