using Raylib_cs;

namespace Stage;

/// The audio stream of one source: refills the speakers' buffer with its clip.
sealed unsafe class Voice : IDisposable
{
    /// The factor that raylib applies to each channel of a sound in the centre; the volume is divided by it.
    const float Middle = 0.6875f;

    readonly AudioStream stream = Raylib.LoadAudioStream(SoundClip.Rate, 16, SoundClip.Channels);
    readonly short[] buffer = new short[Speakers.BufferFrames * SoundClip.Channels];
    int next;
    float volume = -1;

    public void Play(int from)
    {
        next = from;
        Raylib.StopAudioStream(stream);
        Raylib.PlayAudioStream(stream);
    }

    public void Go(SoundClip clip, bool isLooping, float atVolume)
    {
        if (volume != atVolume) Raylib.SetAudioStreamVolume(stream, (volume = atVolume) / Middle);
        while (next < clip.Frames && Raylib.IsAudioStreamProcessed(stream)) Supply(clip, isLooping);
    }

    void Supply(SoundClip clip, bool isLooping)
    {
        int filled = 0;
        while (filled < Speakers.BufferFrames && next < clip.Frames)
        {
            int frames = Math.Min(Speakers.BufferFrames - filled, clip.Frames - next);
            clip.Copy(next, buffer.AsSpan(filled * SoundClip.Channels, frames * SoundClip.Channels));
            filled += frames;
            next += frames;
            if (isLooping && next == clip.Frames) next = 0;
        }
        fixed (short* first = buffer) Raylib.UpdateAudioStream(stream, first, filled);
    }

    public void Stop() => Raylib.StopAudioStream(stream);

    public void Dispose()
    {
        if (Speakers.Work) Raylib.UnloadAudioStream(stream);
    }
}
