namespace Hollyrest;

/// A short message about a boost, which pops up after a second and disappears after four.
public class BoostMessage : Component
{
    readonly Curve appearCurve = null!, disappearCurve = null!;

    Sequence? showing;

    public override void OnEnable() => Object.LocalScale = System.Numerics.Vector3.Zero;

    public void Show() => showing = new Sequence()
        .Insert(1, Object.ScaleTo(1, 1).Ease(appearCurve))
        .Insert(4, Object.ScaleTo(0, 0.75).Ease(disappearCurve));

    public override void OnDisable() => TweenUtils.SafeKill(showing);
}
