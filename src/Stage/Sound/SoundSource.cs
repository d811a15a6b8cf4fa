namespace Stage;

/// Plays one sound at a time. It keeps its own time, so that it ends when it should on a computer without speakers too.
[Kept]
public sealed class SoundSource : Component
{
    Voice? voice;
    double played;

    public SoundClip? Clip { get; set; }
    public bool IsLooping { get; set; }

    /// From 0 to 1, besides what its group does.
    public float Volume { get; set; } = 1;

    /// The group that it is heard through; at full volume without one.
    public MixerGroup? Output { get; set; }

    public bool IsPlaying { get; private set; }

    /// How far into the clip it is, in seconds.
    public double Position => played;

    /// Nobody wants to hear a game that he has minimised.
    float Loudness => SoundListener.Active == 0 || Loop.IsPaused ? 0 : Volume * (Output?.Gain ?? 1);

    /// From the beginning, whatever it played before.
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
            // They may open while it plays.
            if (voice is null) (voice = new()).Play(from: (int)(played * SoundClip.Rate));
            voice.Go(clip, IsLooping, Loudness);
        }
        // They are a moment behind, and still have its end to play.
        if (!IsLooping && played >= clip.Seconds) IsPlaying = false;
    }

    public override void OnDisable() => Stop();
    public override void OnDestroy() => voice?.Dispose();
}
