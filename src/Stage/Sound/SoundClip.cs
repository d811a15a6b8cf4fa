using System.Runtime.InteropServices;
using System.Text;

namespace Stage;

/// A sound in memory, ready to be played: two channels of 16 bits.
public sealed class SoundClip
{
    public const int Rate = 44_100;

    internal const int Channels = 2;

    readonly Samples samples;

    SoundClip(string name, Samples samples) => (Name, this.samples) = (name, samples);

    /// A synthesised sound: the function gives the amplitude, from -1 to 1, at a time in seconds.
    public SoundClip(string name, double seconds, Func<double, double> wave)
    {
        short[] made = new short[(int)(seconds * Rate) * Channels];
        for (int i = 0; i < made.Length; i++) made[i] = ToSample(wave(i / Channels / (double)Rate));
        (Name, samples) = (name, new(made));
    }

    /// A synthesised sound from the samples of both channels, from -1 to 1.
    public SoundClip(string name, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        short[] made = new short[left.Length * Channels];
        for (int i = 0; i < left.Length; i++) (made[Channels * i], made[Channels * i + 1]) = (ToSample(left[i]), ToSample(right[i]));
        (Name, samples) = (name, new(made));
    }

    public string Name { get; set; }
    public double Seconds => (double)Frames / Rate;

    static short ToSample(double value) => (short)Math.Round(Math.Clamp(value, -1, 1) * short.MaxValue);

    internal int Frames => samples.Count / Channels;

    /// Fills the span with samples, starting at the given frame.
    internal void Copy(int fromFrame, Span<short> to) => samples.Copy(fromFrame * Channels, to);

    /// Decodes a WAV, Ogg Vorbis or MP3 file; any thread will do. A damaged one is reported and silent.
    public static SoundClip Read(string name, ReadOnlySpan<byte> encoded)
    {
        if (SoundFile.Decode(encoded) is { } samples) return new(name, samples);
        Output.Error($"The sound {name} is damaged, too long, or no WAV, Ogg Vorbis or MP3 file.");
        return new(name, new Samples([]));
    }

    /// Decodes a file. Its bytes are read into native memory, to keep large blocks off the managed heap.
    public static unsafe SoundClip Open(string name, string path)
    {
        using var file = File.OpenRead(path);
        int size = checked((int)file.Length);
        void* memory = NativeMemory.Alloc((nuint)size);
        try
        {
            var encoded = new Span<byte>(memory, size);
            file.ReadExactly(encoded);
            return Read(name, encoded);
        }
        finally { NativeMemory.Free(memory); }
    }

    public byte[] ToWav()
    {
        const int HeadSize = 44;
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.ASCII);
        short[] all = new short[samples.Count];
        samples.Copy(0, all);
        int size = all.Length * sizeof(short);
        writer.Write("RIFF"u8);
        writer.Write(HeadSize - 8 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)Channels);
        writer.Write(Rate);
        writer.Write(Rate * Channels * sizeof(short));
        writer.Write((short)(Channels * sizeof(short)));
        writer.Write((short)(8 * sizeof(short)));
        writer.Write("data"u8);
        writer.Write(size);
        writer.Write(MemoryMarshal.AsBytes<short>(all));
        return stream.ToArray();
    }

    public override string ToString() => Name;
}
