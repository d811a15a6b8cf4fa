namespace Hollyrest;

/// Lets one of several options stand out while it is selected, and the others stand back.
public class SelectionAnimations : Component
{
    const float UnselectedAlpha = 0.5f;

    readonly Rectangle? scaleTarget;
    readonly Graphic? fadeTarget;
    Sequence? sequence;

    public void AnimateSelection(float duration, float scale) => PlayAnimation(scale, 1, duration, Ease.OutElastic);

    /// Shows the option normally, because none is selected.
    public void AnimateDeselection(float duration, Ease ease) => PlayAnimation(1, 1, duration, ease);

    /// Dims the option, because another one is selected.
    public void AnimateUnselection(float duration, float scale, Ease ease) => PlayAnimation(scale, UnselectedAlpha, duration, ease);

    public void PlayAnimation(float scale, float alpha, float duration, Ease scaleEase)
    {
        TweenUtils.SafeKill(sequence);
        sequence = new Sequence()
            .Insert(0, scaleTarget?.Object.ScaleTo(scale, duration).Ease(scaleEase))
            .Insert(0, fadeTarget?.FadeTo(alpha, duration));
    }
}
