using System.Numerics;

namespace Hollyrest;

/// Slides an element from one place to another. Stopped, it is back where it began.
public class RepeatingSlideAnimation : RepeatingAnimation
{
    readonly Rectangle transformToMove = null!;

    // Anchored positions.
    public Vector2 StartingPosition { get; set; }
    public Vector2 EndingPosition { get; set; }

    /// Progress of the slide over normalised time (0 to 1), clamped to the two positions.
    public Curve Curve { get; set; } = Curve.Parse("0 0, 1 1");

    public override void Evaluate(float time) =>
        transformToMove.AnchoredPosition = Vector2.Lerp(StartingPosition, EndingPosition, Math.Clamp(Curve.At(time), 0, 1));

    protected override void Rest() => Evaluate(0);
}
