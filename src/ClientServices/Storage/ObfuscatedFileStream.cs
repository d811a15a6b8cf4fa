using Kinloft.Common;

namespace Kinloft.Client.Services;

/// A file that is scrambled on the disk and plain to whoever uses the stream, from any position.
public class ObfuscatedFileStream(string path, FileMode mode, FileAccess access, FileShare share) : FileStream(path, mode, access, share)
{
    public static ObfuscatedFileStream Write(string path) => new(path, FileMode.Create, FileAccess.Write, FileShare.Read);
    public static ObfuscatedFileStream Read(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.Read);

    // The other ways to read and write lead through these two.

    public override int Read(byte[] array, int offset, int count)
    {
        int read = base.Read(array, offset, count);
        ObfuscatorUtility.Obfuscate(array, offset, read);
        return read;
    }

    public override void Write(byte[] array, int offset, int count)
    {
        byte[] scrambled = array.AsSpan(offset, count).ToArray();
        ObfuscatorUtility.Obfuscate(scrambled);
        base.Write(scrambled, 0, count);
    }
}
