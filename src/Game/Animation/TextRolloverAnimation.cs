using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Rolls a text away to make room for a new one, as counters do.
public class TextRolloverAnimation : Component
{
    readonly Label defaultLabel = null!;

    /// Shows the old text while it rolls out. It stands below the other label.
    readonly Label slideLabel = null!;

    /// Parent of both labels, which is moved.
    readonly Rectangle transformToAnimate = null!;

    Vector2 restPosition;
    string? coming;
    Routine? animation;

    /// Distance between the two labels, in canvas units.
    public float SlideInOffset { get; set; } = 40;

    /// Seconds.
    public float Runtime { get; set; } = 1;

    /// Progress over normalised time (0 to 1).
    public Curve SlideCurve { get; set; } = Curve.Parse("0 0 2, 1 1 0");

    public override void OnCreate() => restPosition = transformToAnimate.AnchoredPosition;
    public override void OnDisable() => CancelAnimation();

    public void PlayTextRollover(string newText, float delay = 0)
    {
        CancelAnimation();
        coming = newText;
        if (IsActiveAndEnabled) animation = Run(Slide(delay));
        else ShowNewText();
    }

    public void CancelAnimation()
    {
        animation?.Stop();
        animation = null;
        transformToAnimate.AnchoredPosition = restPosition;
        ShowNewText();
    }

    void ShowNewText()
    {
        defaultLabel.Text = coming ?? defaultLabel.Text;
        coming = null;
    }

    IEnumerator Slide(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        slideLabel.Text = defaultLabel.Text;
        ShowNewText();
        for (float time = 0; time < 1; time += Loop.Delta / Runtime)
        {
            transformToAnimate.AnchoredPosition = restPosition + new Vector2(0, SlideInOffset * (1 - Math.Clamp(SlideCurve.At(time), 0, 1)));
            yield return null;
        }
        transformToAnimate.AnchoredPosition = restPosition;
        animation = null;
    }
}
