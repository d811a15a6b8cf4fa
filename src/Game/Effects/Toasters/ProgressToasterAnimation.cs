using System.Numerics;

namespace Hollyrest;

/// Slides a toast in from the side, and out again after a delay. A touch can interrupt the delay or dismiss the toast.
public class ProgressToasterAnimation : Component
{
    const float SlideSeconds = 0.45f, HideDelayAfterTouch = 3, FadeSeconds = 1.5f, TouchSeconds = 0.2f, PressedScale = 0.95f;

    readonly CanvasGroup content = null!;
    readonly GenericAreaPulse? shine;

    readonly GenericRadialShine? radialShine;

    Sequence? mainSequence;

    Vector2 Hidden => new(1.5f * Rectangle.Width, Rectangle.AnchoredPosition.Y);

    public void Play(float hangingPosition, float visibleDuration, float showDelay)
    {
        StopAnimating();
        radialShine?.Enabled = false;
        (content.Alpha, content.Object.LocalScale) = (1, Vector3.One);
        Rectangle.AnchoredPosition = new(0, hangingPosition);
        Rectangle.AnchoredPosition = Hidden;
        mainSequence = new Sequence().With(this).AppendWait(showDelay).Append(this.SlideTo(new(0, hangingPosition), SlideSeconds).Ease(Ease.OutBack))
            .Append(PlayShines).AppendWait(visibleDuration).Append(HideToaster);
    }

    void PlayShines()
    {
        shine?.PlayOnce();
        radialShine?.Enabled = true;
    }

    public void StopAnimating() => TweenUtils.SafeKill(mainSequence);

    /// Starts a new delay before the toast hides, after a drag that doesn't dismiss it.
    public void ContinueAnimating() => mainSequence = new Sequence().With(this).AppendWait(HideDelayAfterTouch).Append(HideToaster);

    public void HideToaster()
    {
        StopAnimating();
        radialShine?.Enabled = false;
        mainSequence = new Sequence().With(this).Append(this.SlideTo(Hidden, SlideSeconds).Ease(Ease.InCubic)).Then(Dismiss);
    }

    public void FadeAway()
    {
        StopAnimating();
        mainSequence = new Sequence().With(this).Append(content.FadeTo(0, FadeSeconds)).Then(Dismiss);
    }

    public void Shrink() => content.Object.ScaleTo(PressedScale, TouchSeconds).With(this);
    public void Expand() => content.Object.ScaleTo(1, TouchSeconds).With(this);

    void Dismiss()
    {
        Object.ActiveSelf = false;
        EventManager.Invoke(UIEvent.OnProgressToasterDismissed, Object);
    }
}
