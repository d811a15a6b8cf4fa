/// Writes the simplest of Ogg Vorbis files: a steady tone on one channel.
static class OggFile
{
    const int BlockBits = 8, Lines = 1 << (BlockBits - 1), LastPage = 4;

    /// Every packet but the first adds 128 frames. The file says how many of them are to be played.
    public static byte[] Tone(int rate, int packets, int frames, int comments = 0)
    {
        byte[] about = Pack((8, 1), (48, Vorbis), (32, 0), (8, 1), (32, rate), (96, 0), (4, BlockBits), (4, BlockBits), (1, 1));
        byte[] commented = Pack((8, 3), (48, Vorbis), (32, 0), (32, comments), (1, 1));
        return [.. Page(0, about), .. Page(0, commented, Setup()), .. Page(frames, [.. Enumerable.Repeat(Sound(line: 9), packets)])];
    }

    static long Vorbis => BitConverter.ToInt64([.. "vorbis"u8, 0, 0]);

    /// Setup header with two codebooks: one for the classification of the spectrum, and one for the amplitude of each line, 0 or 1.
    static byte[] Setup() => Pack((8, 5), (48, Vorbis),
        (8, 1), (24, 0x564342), (16, 1), (24, 2), (2, 0), (10, 0), (4, 0),
        (24, 0x564342), (16, 1), (24, 2), (2, 0), (10, 0), (4, 1), (32, 0), (32, 1 | 788L << 21), (5, 0), (2, 0b10),
        (6, 0), (16, 0),
        (6, 0), (16, 1), (5, 0), (2, 0), (4, BlockBits - 1),
        (6, 0), (16, 1), (24, 0), (24, Lines), (24, Lines - 1), (6, 0), (8, 0), (4, 1), (8, 1),
        (6, 0), (16, 0), (4, 0), (24, 0),
        (6, 0), (1, 0), (32, 0), (8, 0), (1, 1));

    static byte[] Sound(int line) => Pack((1, 0), (1, 1), (8, 220), (8, 220), (1, 0), (line, 0), (1, 1), (Lines - line - 1, 0));

    static byte[] Page(long frames, params byte[][] packets) =>
    [
        .. "OggS"u8, 0, (byte)(frames > 0 ? LastPage : 0), .. BitConverter.GetBytes(frames), .. new byte[12],
        (byte)packets.Sum(static packet => packet.Length / 255 + 1), .. packets.SelectMany(Lengths),
        .. packets.SelectMany(static packet => packet),
    ];

    /// Segment sizes of a packet: their sum is its length, and a size below 255 ends it.
    static IEnumerable<byte> Lengths(byte[] packet) => Enumerable.Repeat((byte)255, packet.Length / 255).Append((byte)(packet.Length % 255));

    /// Packs fields of the given numbers of bits, beginning with the least significant bit.
    static byte[] Pack(params (int Bits, long Value)[] fields)
    {
        bool[] bits = [.. fields.SelectMany(static field => Enumerable.Range(0, field.Bits).Select(i => i < 64 && (field.Value >> i & 1) != 0))];
        byte[] bytes = new byte[(bits.Length + 7) / 8];
        for (int i = 0; i < bits.Length; i++)
            if (bits[i]) bytes[i / 8] |= (byte)(1 << i % 8);
        return bytes;
    }
}
