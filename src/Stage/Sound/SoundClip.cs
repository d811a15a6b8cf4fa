using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Stage;

/// A sound in memory, ready to be played: two channels of 16 bits.
public sealed unsafe class SoundClip
{
    public const int Rate = 44_100;

    internal const int Channels = 2;

    /// A quarter of an hour.
    const long MostFrames = 15 * 60 * Rate;

    readonly short[] samples;

    SoundClip(string name, short[] samples) => (Name, this.samples) = (name, samples);

    /// A sound made by code: the wave gives a value from -1 to 1 for each moment.
    public SoundClip(string name, double seconds, Func<double, double> wave) : this(name, new short[(int)(seconds * Rate) * Channels])
    {
        for (int i = 0; i < samples.Length; i++) samples[i] = ToSample(wave(i / Channels / (double)Rate));
    }

    /// Made by code, too: the samples of both channels, from -1 to 1.
    public SoundClip(string name, ReadOnlySpan<float> left, ReadOnlySpan<float> right) : this(name, new short[left.Length * Channels])
    {
        for (int i = 0; i < left.Length; i++) (samples[Channels * i], samples[Channels * i + 1]) = (ToSample(left[i]), ToSample(right[i]));
    }

    public string Name { get; set; }
    public double Seconds => (double)Frames / Rate;

    static short ToSample(double value) => (short)Math.Round(Math.Clamp(value, -1, 1) * short.MaxValue);

    internal int Frames => samples.Length / Channels;

    internal ReadOnlySpan<short> From(int frame) => samples.AsSpan(frame * Channels);

    /// Decodes a WAV, Ogg Vorbis, MP3 or FLAC file; any thread will do. A damaged one is reported and silent.
    public static SoundClip Read(string name, byte[] encoded)
    {
        if (EndingOf(encoded) is { } ending && Decode(encoded, ending) is { } samples) return new(name, samples);
        Output.Error($"The sound {name} is damaged, too long, or no WAV, Ogg Vorbis, MP3 or FLAC file.");
        return new(name, []);
    }

    static short[]? Decode(byte[] encoded, string ending)
    {
        var wave = Raylib.LoadWaveFromMemory(ending, encoded);
        if (wave.Data == null) return null;
        try
        {
            if (wave.SampleCount is 0 or > (uint)MostFrames) return null;
            Raylib.WaveFormat(ref wave, Rate, 16, Channels);
            return new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * Channels).ToArray();
        }
        finally { Raylib.UnloadWave(wave); }
    }

    static string? EndingOf(ReadOnlySpan<byte> encoded) => encoded switch
    {
        [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => ".wav",
        [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => ".ogg",
        [(byte)'f', (byte)'L', (byte)'a', (byte)'C', ..] => ".flac",
        [(byte)'I', (byte)'D', (byte)'3', ..] or [0xFF, >= 0xE0, ..] => ".mp3",
        _ => null,
    };

    public byte[] ToWav()
    {
        const int HeadSize = 44;
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.ASCII);
        int size = samples.Length * sizeof(short);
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
        writer.Write(MemoryMarshal.AsBytes<short>(samples));
        return stream.ToArray();
    }

    public override string ToString() => Name;
}
