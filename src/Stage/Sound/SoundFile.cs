using Raylib_cs;

namespace Stage;

/// Decodes sound files into the sample format of SoundClip.
static unsafe class SoundFile
{
    const int MaxSeconds = 15 * 60, MaxChannels = 8;
    const uint MinSampleRate = 4_000, MaxSampleRate = 384_000;

    /// Returns null for a file that is damaged, too long or in another format.
    public static Samples? Decode(ReadOnlySpan<byte> encoded)
    {
        var wave = Load(encoded);
        if (wave.Data == null) return null;
        if (IsPlausible(wave))
        {
            if (!IsReady(wave)) Raylib.WaveFormat(ref wave, SoundClip.Rate, 16, SoundClip.Channels);
            if (IsReady(wave)) return new(wave);
        }
        Raylib.UnloadWave(wave);
        return null;
    }

    /// Absurd sample rates are rejected because their conversion takes minutes.
    static bool IsPlausible(Wave wave) =>
        wave.SampleRate is >= MinSampleRate and <= MaxSampleRate && wave.Channels <= MaxChannels
        && wave.SampleCount > 0 && wave.SampleCount <= (long)MaxSeconds * wave.SampleRate;

    static bool IsReady(Wave wave) => wave is { SampleRate: SoundClip.Rate, SampleSize: 16, Channels: SoundClip.Channels };

    static Wave Load(ReadOnlySpan<byte> encoded) => encoded switch
    {
        [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => Load(encoded, ".wav"u8),
        [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => LoadVorbis(encoded),
        [(byte)'I', (byte)'D', (byte)'3', ..] or [0xFF, >= 0xE0, ..] => Load(encoded, ".mp3"u8),
        _ => default,
    };

    static Wave Load(ReadOnlySpan<byte> encoded, ReadOnlySpan<byte> ending)
    {
        fixed (byte* kind = ending, content = encoded) return Raylib.LoadWaveFromMemory((sbyte*)kind, content, encoded.Length);
    }

    static Wave LoadVorbis(ReadOnlySpan<byte> encoded)
    {
        try { return OggVorbis.Decode(encoded, MaxSeconds); }
        catch (Exception) { return default; }
    }
}
