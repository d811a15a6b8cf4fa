namespace Kinloft.Client.Services;

/// Reads and writes chunks with a length prefix. A reader can skip chunks and fields that it doesn't know.
public static class IOExtensions
{
    public static void EncodeChunk(this BinaryWriter writer, Action<BinaryWriter> chunkEncoder)
    {
        var stream = writer.BaseStream;
        writer.Write(-1);
        writer.Flush();
        long start = stream.Position;
        chunkEncoder(writer);
        writer.Flush();
        long end = stream.Position;

        stream.Position = start - sizeof(int);
        writer.Write(checked((int)(end - start)));
        writer.Flush();
        stream.Position = end;
    }

    public static T DecodeChunk<T>(this BinaryReader reader, Func<BinaryReader, int, T> chunkDecoder)
    {
        int length = reader.ReadInt32();
        if (length < 0) throw new InvalidDataException("Encoded chunk had an unexpected negative length.");

        var stream = reader.BaseStream;
        long end = stream.Position + length;
        if (end > stream.Length) throw new InvalidDataException("Encoded chunk is larger than the stream.");

        var result = chunkDecoder(reader, length);
        if (stream.Position > end) throw new InvalidDataException("Chunk was decoded more data than expected.");
        stream.Position = end;
        return result;
    }

    public static void SkipChunk(this BinaryReader reader) => reader.DecodeChunk<object?>((_, _) => null);
}
