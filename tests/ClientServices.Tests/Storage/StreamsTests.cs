using Kinloft.Client.Services;

public class StreamsTests : ServicesTest
{
    static readonly byte[] plain = [.. Enumerable.Range(0, 250).Select(number => (byte)number)];

    [Fact]
    public void A_scrambled_stream_is_plain_to_its_user()
    {
        string path = Path.Combine(Stage.Folders.Data, "scrambled");
        using (var file = ObfuscatedFileStream.Write(path)) WriteInAllWays(file);
        using (var file = ObfuscatedFileStream.Read(path)) ReadInAllWays(file);
        byte[] onDisk = File.ReadAllBytes(path);

        var memory = new ObfuscatedStream();
        WriteInAllWays(memory);
        Assert.Equal(onDisk, memory.ToArray());
        ReadInAllWays(new ObfuscatedStream(onDisk, 0, onDisk.Length));

        Assert.Equal(plain, onDisk.Select(Kinloft.Common.ObfuscatorUtility.Obfuscate));
    }

    static void WriteInAllWays(Stream stream)
    {
        byte[] original = [.. plain];
        stream.Write(original, 0, 100);
        stream.Write(original.AsSpan(100, 100));
        stream.WriteAsync(original, 200, 49).Wait();
        stream.WriteByte(original[249]);
        Assert.Equal(plain, original);
    }

    static void ReadInAllWays(Stream stream)
    {
        byte[] read = new byte[250];
        stream.ReadExactly(read, 0, 100);
        stream.ReadExactly(read.AsSpan(100, 50));
        stream.ReadExactlyAsync(read, 150, 99).AsTask().Wait();
        read[249] = (byte)stream.ReadByte();
        Assert.Equal(plain, read);
        Assert.Equal(-1, stream.ReadByte());

        stream.Position = 100;
        var copy = new MemoryStream();
        stream.CopyTo(copy);
        stream.Position = 100;
        stream.CopyToAsync(copy).Wait();
        Assert.Equal([.. plain[100..], .. plain[100..]], copy.ToArray());
    }

    [Fact]
    public void A_reader_may_skip_the_rest_of_a_chunk_but_not_read_beyond_it()
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.EncodeChunk(chunk => { chunk.Write(7); chunk.Write("unknown to old readers"); });
        writer.EncodeChunk(chunk => chunk.Write(8));

        file.Position = 0;
        var reader = new BinaryReader(file);
        Assert.Equal(7, reader.DecodeChunk((chunk, _) => chunk.ReadInt32()));
        Assert.Equal(8, reader.DecodeChunk((chunk, _) => chunk.ReadInt32()));

        file.Position = 0;
        reader.SkipChunk();
        file.SetLength(file.Length + 8);
        Assert.Equal("Chunk was decoded more data than expected.",
            Assert.Throws<InvalidDataException>(() => reader.DecodeChunk((chunk, _) => chunk.ReadInt64())).Message);
    }

    [Theory]
    [InlineData(-1, "Encoded chunk had an unexpected negative length.")]
    [InlineData(5, "Encoded chunk is larger than the stream.")]
    public void A_damaged_chunk_is_refused_before_it_is_read(int length, string error)
    {
        var reader = new BinaryReader(new MemoryStream([.. BitConverter.GetBytes(length), 1, 2, 3, 4]));
        Assert.Equal(error, Assert.Throws<InvalidDataException>(reader.SkipChunk).Message);
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(20, 10)]
    [InlineData(0, 0)]
    public void A_sub_stream_ends_with_its_window(int length, int expected)
    {
        var whole = new MemoryStream(plain, 0, 10);
        using (var part = new SubStream(whole, length))
        {
            var copy = new MemoryStream();
            part.CopyTo(copy);
            Assert.Equal(expected, part.Length);
            Assert.Equal(plain[..expected], copy.ToArray());
            Assert.Equal(-1, part.ReadByte());
        }
        Assert.Equal(expected, whole.Position);
    }
}
