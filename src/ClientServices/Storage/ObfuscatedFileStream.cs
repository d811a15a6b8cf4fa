namespace Kinloft.Client.Services;

/// File stream whose data is obfuscated on disk. It can read and write at any position.
public class ObfuscatedFileStream(string path, FileMode mode, FileAccess access, FileShare share) : FileStream(path, mode, access, share)
{
    public static ObfuscatedFileStream Write(string path) => new(path, FileMode.Create, FileAccess.Write, FileShare.Read);
    public static ObfuscatedFileStream Read(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.Read);

    // All other methods for reading and writing call these.

    public override int Read(byte[] array, int offset, int count)
    {
        int read = base.Read(array, offset, count);
        ObfuscatorUtility.Obfuscate(array, offset, read);
        return read;
    }

    public override void Write(byte[] array, int offset, int count) =>
        base.Write(ObfuscatorUtility.ObfuscatedCopy(array.AsSpan(offset, count)), 0, count);

    public override int ReadByte() => base.ReadByte() is var value and >= 0 ? ObfuscatorUtility.Obfuscate((byte)value) : -1;

    public override void WriteByte(byte value) => base.WriteByte(ObfuscatorUtility.Obfuscate(value));

    public override void CopyTo(Stream destination, int bufferSize)
    {
        byte[] piece = new byte[bufferSize];
        while (Read(piece, 0, bufferSize) is > 0 and var read) destination.Write(piece, 0, read);
    }
}
