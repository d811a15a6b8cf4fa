namespace Hollyrest;

/// A sheen that crosses an element once.
public class ResultsShineAnimation : Component
{
    readonly Rectangle shine = null!;

    readonly Rectangle shineStartPosition = null!, shineEndPosition = null!;

    public Ease ShineCurve { get; set; } = Ease.InOutSine;

    /// Seconds.
    public float Duration { get; set; } = 0.6f;

    public void Clear() => shine.AnchoredPosition = shineStartPosition.AnchoredPosition;

    public Sequence ShineSequence() => new Sequence()
        .Insert(0, Clear)
        .Insert(0, shine.Object.SlideTo(shineEndPosition.AnchoredPosition, Duration).Ease(ShineCurve));
}
