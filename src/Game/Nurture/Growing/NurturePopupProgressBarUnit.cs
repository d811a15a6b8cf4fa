namespace Hollyrest;

/// One stage in the bar: empty, full, or filling with a gleam.
public class NurturePopupProgressBarUnit : Layout
{
    const float ShineAlpha = 0.5f, InnerRadius = 5;

    readonly Image fillImage = null!;
    readonly Image track = null!;
    readonly CanvasGroup fillImageCanvasGroup = null!, shineCanvasGroup = null!;
    readonly Curve easeCurve = null!;

    Sequence? fillAnimationSequence;

    public void RoundEnds(bool isFirst, bool isLast)
    {
        float end = Rectangle.Height / 2, left = isFirst ? end : InnerRadius, right = isLast ? end : InnerRadius;
        fillImage.Radius = track.Radius = new(left, right, right, left);
    }

    public void SetFill(bool isFull) => fillImageCanvasGroup.Alpha = fillImage.FillAmount = isFull ? 1 : 0;

    public void KillSequence()
    {
        TweenUtils.SafeKill(fillAnimationSequence);
        fillAnimationSequence = null;
        shineCanvasGroup.Alpha = 0;
    }

    public Sequence FillAnimationSequence()
    {
        KillSequence();
        fillAnimationSequence = new Sequence()
            .Insert(0, () => (fillImageCanvasGroup.Alpha, fillImage.FillAmount) = (1, 0))
            .Insert(0, Tweens.To(() => fillImage.FillAmount, amount => fillImage.FillAmount = amount, 1, 2).With(fillImage.Object))
            .Insert(0, shineCanvasGroup.FadeTo(ShineAlpha, 1))
            .Insert(2, shineCanvasGroup.FadeTo(0, 1));
        fillAnimationSequence.Ease(easeCurve);
        return fillAnimationSequence;
    }
}
