namespace Kinloft.Client.Services;

/// What is written arrives scrambled in memory, and what is read from there comes back plain.
public class ObfuscatedStream : MemoryStream
{
    public ObfuscatedStream() { }

    /// Over scrambled bytes, which aren't copied.
    public ObfuscatedStream(byte[] bytes, int index, int count) : base(bytes, index, count) { }

    // The other ways to read and write lead through these.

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
