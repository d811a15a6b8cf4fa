using System.Collections;

namespace Hollyrest;

/// Follows a curve again and again, with a pause behind each pass.
public abstract class RepeatingAnimation : Component
{
    Routine? animation;

    // Seconds.
    public float StartDelay { get; set; }
    public float Runtime { get; set; } = 1;
    public float RepeatDelay { get; set; }

    public bool EnableRepeat { get; set; } = true;
    public bool PlayOnEnable { get; set; } = true;

    /// Called at the end of each pass.
    public Action? OnCurveComplete { get; set; }

    public override void OnEnable() { if (PlayOnEnable) PlayAnimation(); }
    public override void OnDisable() => StopAnimation();

    public void PlayAnimation() => Play(once: false);
    public void PlayAnimationOnce() => Play(once: true);

    void Play(bool once)
    {
        StopAnimation();
        animation = Run(Pass(once));
    }

    public void StopAnimation()
    {
        if (animation is null) return;
        animation.Stop();
        animation = null;
        Rest();
    }

    /// Called when the animation is stopped. By default the element stays as it is.
    protected virtual void Rest() { }

    /// Shows the state at a time from 0 to 1.
    public abstract void Evaluate(float time);

    IEnumerator Pass(bool once)
    {
        if (StartDelay > 0) yield return Wait.Seconds(StartDelay);
        do
        {
            for (float time = 0; time < 1;)
            {
                time += Loop.Delta / Runtime;
                Evaluate(time);
                yield return null;
            }
            OnCurveComplete?.Invoke();
            yield return Wait.Seconds(RepeatDelay);
        }
        while (EnableRepeat && !once);
    }
}
