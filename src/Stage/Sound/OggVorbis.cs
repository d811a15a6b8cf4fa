using System.Buffers.Binary;
using NVorbis;
using NVorbis.Contracts;
using Raylib_cs;

namespace Stage;

/// Splits an Ogg Vorbis file into packets for the NVorbis decoder, since raylib's own decoder crashes on damaged files. NVorbis gets bare packets and an empty
/// comment header, because a damaged file can make it wait for ever at the end, or allocate gigabytes for comments.
sealed class OggVorbis : NVorbis.Contracts.IPacketProvider
{
    const int HeadSize = 27, FramesAtOnce = 4096, MaxInitialSamples = 8 << 20, MaxSamples = 1 << 29;

    static readonly byte[] emptyCommentHeader = [3, .. "vorbis"u8, 0, 0, 0, 0, 0, 0, 0, 0, 1];

    readonly List<byte[]> packets = [];
    long frames;
    int next;

    OggVorbis(ReadOnlySpan<byte> file)
    {
        var packet = new List<byte>();
        while (file.StartsWith("OggS"u8))
        {
            frames = Math.Max(frames, BinaryPrimitives.ReadInt64LittleEndian(file[6..]));
            var lengths = file.Slice(HeadSize, file[HeadSize - 1]);
            file = file[(HeadSize + lengths.Length)..];
            foreach (byte length in lengths)
            {
                packet.AddRange(file[..length]);
                file = file[length..];
                // Lacing: a segment of 255 bytes continues in the next one.
                if (length == byte.MaxValue) continue;
                packets.Add([.. packet]);
                packet.Clear();
            }
        }
        packets[1] = emptyCommentHeader;
    }

    /// Throws many types of exception when the file is damaged.
    public static unsafe Wave Decode(ReadOnlySpan<byte> encoded, int mostSeconds)
    {
        var file = new OggVorbis(encoded);
        using var decoder = new StreamDecoder(file);
        var (channels, rate) = (decoder.Channels, decoder.SampleRate);
        float[] piece = new float[FramesAtOnce * channels];
        // The buffer has room for a whole song at once, within limits, since a damaged file may claim any length.
        long room = Math.Clamp(file.frames * channels, piece.Length, MaxInitialSamples), count = 0;
        var samples = (short*)Raylib.MemAlloc((uint)room * sizeof(short));
        try
        {
            while (decoder.Read(piece, 0, piece.Length) is > 0 and var read)
            {
                if (count + read > Math.Min((long)mostSeconds * rate * channels, MaxSamples)) throw new InvalidDataException("It is too long.");
                if (count + read > room) samples = (short*)Raylib.MemRealloc(samples, (uint)(room = 2 * (count + read)) * sizeof(short));
                for (int i = 0; i < read; i++) samples[count++] = (short)(piece[i] * short.MaxValue);
            }
        }
        catch
        {
            Raylib.MemFree(samples);
            throw;
        }
        // The last packet may hold more samples than the file's length, which are cut off.
        uint played = (uint)Math.Min(count / channels, file.frames);
        return new() { SampleCount = played, SampleRate = (uint)rate, SampleSize = 16, Channels = (uint)channels, Data = samples };
    }

    public bool CanSeek => false;
    public int StreamSerial => 0;
    public long GetGranuleCount() => frames;
    public long SeekTo(long frame, int preRoll, GetPacketGranuleCount count) => throw new NotSupportedException();

    public IPacket? PeekNextPacket() => next < packets.Count ? new Packet(packets[next]) : null;

    public IPacket? GetNextPacket()
    {
        var packet = PeekNextPacket();
        next++;
        return packet;
    }

    sealed class Packet(byte[] bytes) : DataPacket
    {
        int next;

        protected override int TotalBits => bytes.Length * 8;
        protected override int ReadNextByte() => next < bytes.Length ? bytes[next++] : -1;

        public override void Reset()
        {
            base.Reset();
            next = 0;
        }
    }
}
