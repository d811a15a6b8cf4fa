using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Bounces an element in, and scales it out until it is hidden.
public class BounceInAnimation : ToggleAnimation
{
    readonly Rectangle transformToAnimate = null!;

    public float AnimateInRuntime { get; set; }
    public float AnimateOutRuntime { get; set; }
    public Curve AnimateInScaleCurve { get; set; } = new();
    public Curve AnimateOutScaleCurve { get; set; } = new();

    SceneObject Element => transformToAnimate.Object;

    public override void OnDisable() => Set(false);

    public override void Set(bool open)
    {
        StopRoutines();
        IsOpen = open;
        Element.LocalScale = open ? Vector3.One : Vector3.Zero;
        Element.ActiveSelf = open;
    }

    public override void Play(bool open)
    {
        StopRoutines();
        IsOpen = open;
        Element.ActiveSelf = true;
        if (Object.IsActive) Run(open ? In() : Out());
    }

    IEnumerator In() => ScaleSteps.Follow(Element, AnimateInScaleCurve, AnimateInRuntime, end: 1);

    IEnumerator Out()
    {
        yield return ScaleSteps.Follow(Element, AnimateOutScaleCurve, AnimateOutRuntime, end: 0);
        Element.ActiveSelf = false;
    }
}
