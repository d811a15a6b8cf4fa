namespace Stage;

/// Plays one sound at a time. Its position advances with the frames, so that it also ends on time on a computer without speakers.
[KeptInCopies]
public sealed class SoundSource : Component
{
    Voice? voice;
    double played;

    public SoundClip? Clip { get; set; }
    public bool IsLooping { get; set; }

    /// From 0 to 1, multiplied by the group's volume.
    public float Volume { get; set; } = 1;

    /// The mixer group that sets the volume, or null for full volume.
    public MixerGroup? Output { get; set; }

    public bool IsPlaying { get; private set; }

    /// How far into the clip it is, in seconds.
    public double Position => played;

    /// The volume for the speakers: silent while there is no listener or the window is minimised.
    float Loudness => SoundListener.Active == 0 || Loop.IsPaused ? 0 : Volume * (Output?.Gain ?? 1);

    /// Starts the clip from the beginning, even while it is playing.
    public void Play()
    {
        if (!IsActiveAndEnabled || Clip is not { Frames: > 0 }) return;
        (played, IsPlaying) = (0, true);
        if (Speakers.Work) (voice ??= new()).Play(from: 0);
    }

    public void Stop()
    {
        IsPlaying = false;
        voice?.Stop();
    }

    public override void OnUpdate()
    {
        if (!IsPlaying) return;
        if (Clip is not { Frames: > 0 } clip) { Stop(); return; }
        played += Loop.UnscaledDelta;
        if (IsLooping) played %= clip.Seconds;
        if (Speakers.Work)
        {
            // The audio device may open only after the sound has started.
            if (voice is null) (voice = new()).Play(from: (int)(played * SoundClip.Rate));
            voice.Go(clip, IsLooping, Loudness);
        }
        // The audio buffer lags a moment behind and still holds the end, so the stream isn't stopped here.
        if (!IsLooping && played >= clip.Seconds) IsPlaying = false;
    }

    public override void OnDisable() => Stop();
    public override void OnDestroy() => voice?.Dispose();
}
