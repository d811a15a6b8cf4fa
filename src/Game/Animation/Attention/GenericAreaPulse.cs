using System.Numerics;

namespace Hollyrest;

/// An image that swells and fades to draw the eye, once or again and again. Between pulses nothing shows.
public class GenericAreaPulse : Component
{
    readonly Image pulseImage = null!;
    readonly CanvasGroup canvasGroup = null!;
    Sequence? sequence;

    // Seconds.
    public float StartDelaySeconds { get; set; }
    public float AnimationRuntime { get; set; } = 1;
    public float RepeatInterval { get; set; } = 5;

    public Vector2 TargetScaleMin { get; set; } = Vector2.One;
    public Vector2 TargetScaleMax { get; set; } = new(1.06f, 1.2f);

    /// Blends between the two scales over normalised time (0 to 1). Values beyond 0 and 1 overshoot.
    public Curve ImageScaleCurve { get; set; } = new();
    public Curve AlphaCurve { get; set; } = new();

    public bool AutoPlay { get; set; }

    public bool UseAudio { get; set; }

    public override void OnEnable()
    {
        KillSequence();
        if (AutoPlay) Play();
    }

    public override void OnDisable() => KillSequence();

    public void Play() => Start(loop: true);
    public void PlayOnce() => Start(loop: false);

    void Start(bool loop)
    {
        KillSequence();
        sequence = Tweens.After(StartDelaySeconds, () => sequence = Pulse(loop)).With(this);
    }

    Sequence Pulse(bool loop)
    {
        var pulse = new Sequence()
            .Insert(0, Tweens.Run(0f, 1f, AnimationRuntime, time => pulseImage.Object.LocalScale = ScaleAt(time)))
            .Insert(0, Tweens.Run(0f, 1f, AnimationRuntime, time => canvasGroup.Alpha = AlphaCurve.At(time)))
            .Insert(0, () => { if (UseAudio) EventManager.Invoke(AudioEvent.OnClickHerePrompt); })
            .With(this);
        return loop ? pulse.AppendWait(RepeatInterval).Repeat() : pulse;
    }

    Vector3 ScaleAt(float time) => new(Vector2.Lerp(TargetScaleMin, TargetScaleMax, ImageScaleCurve.At(time)), 1);

    public void KillSequence()
    {
        TweenUtils.SafeKill(sequence);
        canvasGroup.Alpha = 0;
        pulseImage.Object.LocalScale = Vector3.Zero;
    }
}
