using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Pops an element: once when it is shown, or whenever it is played.
public class BasicScaleAnimation : Component
{
    readonly Rectangle transformToAnimate = null!;
    Routine? animation;

    public bool ActivateOnEnable { get; set; } = true;

    /// Seconds that a pop takes.
    public float AnimateInRuntime { get; set; }

    /// The scale over a time from 0 to 1.
    public Curve AnimateInScaleCurve { get; set; } = new();

    /// One-shot callback for the end of the next pop. A cancelled pop doesn't call it.
    public Action? OnComplete { get; set; }

    public override void OnEnable() { if (ActivateOnEnable) Play(); }
    public override void OnDisable() => CancelAnimation();

    public void Play(float delay = 0)
    {
        CancelAnimation();
        if (!Object.IsActive) return;
        animation = Run(Pop(delay));
    }

    public void CancelAnimation()
    {
        animation?.Stop();
        animation = null;
        transformToAnimate.Object.LocalScale = Vector3.One;
    }

    IEnumerator Pop(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        EventManager.Invoke(AudioEvent.OnLevelUpItemIncrement);
        yield return ScaleSteps.Follow(transformToAnimate.Object, AnimateInScaleCurve, AnimateInRuntime, end: 1);
        animation = null;
        var done = OnComplete;
        OnComplete = null;
        done?.Invoke();
    }
}
