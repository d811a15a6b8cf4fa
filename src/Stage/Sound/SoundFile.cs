using Raylib_cs;

namespace Stage;

/// Turns sound files into samples as a clip has them.
static unsafe class SoundFile
{
    const int MostSeconds = 15 * 60, MostChannels = 8;
    const uint LowestRate = 4_000, HighestRate = 384_000;

    /// Null for one that is damaged, too long or of another kind.
    public static short[]? Decode(byte[] encoded)
    {
        var wave = Load(encoded);
        if (wave.Data == null) return null;
        try
        {
            // Converting from absurd rates takes minutes.
            if (wave.SampleRate is < LowestRate or > HighestRate || wave.Channels > MostChannels) return null;
            if (wave.SampleCount == 0 || wave.SampleCount > (long)MostSeconds * wave.SampleRate) return null;
            Raylib.WaveFormat(ref wave, SoundClip.Rate, 16, SoundClip.Channels);
            return wave is { SampleRate: SoundClip.Rate, SampleSize: 16, Channels: SoundClip.Channels }
                ? new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * SoundClip.Channels).ToArray() : null;
        }
        finally { Raylib.UnloadWave(wave); }
    }

    static Wave Load(byte[] encoded) => encoded switch
    {
        [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => Raylib.LoadWaveFromMemory(".wav", encoded),
        [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => LoadVorbis(encoded),
        [(byte)'I', (byte)'D', (byte)'3', ..] or [0xFF, >= 0xE0, ..] => Raylib.LoadWaveFromMemory(".mp3", encoded),
        _ => default,
    };

    /// Raylib's own decoder for these ends the program when a file is damaged.
    static Wave LoadVorbis(byte[] encoded)
    {
        try
        {
            var (samples, channels, rate) = OggVorbis.Decode(encoded, MostSeconds);
            void* data = Raylib.MemAlloc((uint)samples.Length * sizeof(short));
            samples.Span.CopyTo(new Span<short>(data, samples.Length));
            return new() { SampleCount = (uint)(samples.Length / channels), SampleRate = (uint)rate, SampleSize = 16, Channels = (uint)channels, Data = data };
        }
        catch (Exception) { return default; }
    }
}
