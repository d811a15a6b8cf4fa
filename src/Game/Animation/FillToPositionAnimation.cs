namespace Hollyrest;

/// Lets the fill of a bar grow or shrink to a width.
public class FillToPositionAnimation : ProgressAnimation
{
    readonly Rectangle root = null!;

    public void Set(float fillAmount)
    {
        Stop();
        root.Width = fillAmount;
    }

    public Sequence Play(float fillAmount) => Play(Tweens.To(() => root.Width, width => root.Width = width, fillAmount, Duration).With(root.Object));
}
