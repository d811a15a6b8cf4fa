namespace Kinloft.Client.Services;

/// Memory stream that obfuscates data when it is written, and decodes it when it is read.
public class ObfuscatedStream : MemoryStream
{
    public ObfuscatedStream() { }

    /// Reads obfuscated bytes, which aren't copied.
    public ObfuscatedStream(byte[] bytes, int index, int count) : base(bytes, index, count) { }

    // All other methods for reading and writing call these.

    public override int Read(byte[] buffer, int offset, int count)
    {
        int read = base.Read(buffer, offset, count);
        ObfuscatorUtility.Obfuscate(buffer, offset, read);
        return read;
    }

    public override void Write(byte[] buffer, int offset, int count) =>
        base.Write(ObfuscatorUtility.ObfuscatedCopy(buffer.AsSpan(offset, count)), 0, count);

    public override int ReadByte() => base.ReadByte() is var value and >= 0 ? ObfuscatorUtility.Obfuscate((byte)value) : -1;

    public override void WriteByte(byte value) => base.WriteByte(ObfuscatorUtility.Obfuscate(value));
}
