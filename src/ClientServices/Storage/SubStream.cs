namespace Kinloft.Client.Services;

/// Reads a limited number of bytes from another stream, which stays open.
public sealed class SubStream(Stream baseStream, long length) : Stream
{
    const string NotSupported = "This operation is not supported in SubStream";

    readonly long length = length;
    long remainingBytes = length;
    bool disposed;

    public Stream BaseStream => Open;

    public override bool CanRead => !disposed && baseStream.CanRead;
    public override bool CanSeek => false;
    public override bool CanWrite => false;
    public override long Length => Math.Min(length, Open.Length);

    public override long Position
    {
        get => throw new NotSupportedException(NotSupported);
        set => throw new NotSupportedException(NotSupported);
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        int read = Open.Read(buffer[..(int)Math.Clamp(remainingBytes, 0, buffer.Length)]);
        remainingBytes = read > 0 || buffer.IsEmpty ? remainingBytes - read : 0;
        return read;
    }

    public override void Flush() => Open.Flush();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException(NotSupported);
    public override void SetLength(long value) => throw new NotSupportedException(NotSupported);
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException(NotSupported);

    protected override void Dispose(bool disposing)
    {
        disposed = true;
        base.Dispose(disposing);
    }

    Stream Open
    {
        get
        {
            ObjectDisposedException.ThrowIf(disposed, this);
            return baseStream;
        }
    }
}
