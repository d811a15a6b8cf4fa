using Raylib_cs;

namespace Stage;

/// Turns sound files into samples as a clip has them.
static unsafe class SoundFile
{
    const int MostSeconds = 15 * 60, MostChannels = 8;
    const uint LowestRate = 4_000, HighestRate = 384_000;

    /// Null for one that is damaged, too long or of another kind.
    public static Samples? Decode(byte[] encoded)
    {
        var wave = Load(encoded);
        if (wave.Data == null) return null;
        if (IsSound(wave) && !IsReady(wave)) Raylib.WaveFormat(ref wave, SoundClip.Rate, 16, SoundClip.Channels);
        if (IsSound(wave) && IsReady(wave)) return new(wave);
        Raylib.UnloadWave(wave);
        return null;
    }

    /// Converting from absurd rates takes minutes.
    static bool IsSound(Wave wave) =>
        wave.SampleRate is >= LowestRate and <= HighestRate && wave.Channels <= MostChannels && wave.SampleCount > 0 && wave.SampleCount <= (long)MostSeconds * wave.SampleRate;

    static bool IsReady(Wave wave) => wave is { SampleRate: SoundClip.Rate, SampleSize: 16, Channels: SoundClip.Channels };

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
        try { return OggVorbis.Decode(encoded, MostSeconds); }
        catch (Exception) { return default; }
    }
}
