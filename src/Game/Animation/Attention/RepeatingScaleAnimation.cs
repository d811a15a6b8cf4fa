using System.Numerics;

namespace Hollyrest;

/// Pulses an element's scale repeatedly.
public class RepeatingScaleAnimation : RepeatingAnimation
{
    readonly SceneObject transformToMove = null!;

    /// The scale over a time from 0 to 1.
    public Curve ScaleCurve { get; set; } = Curve.Parse("0 1, 0.5 1.1, 1 1");

    public override void Evaluate(float time) => transformToMove.LocalScale = new Vector3(ScaleCurve.At(time));
}
