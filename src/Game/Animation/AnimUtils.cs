using System.Numerics;

namespace Hollyrest;

/// Small tweens that many views build on.
public static class AnimUtils
{
    /// Scales an element in like an opening popup.
    public static Sequence GetOpenTween(SceneObject instance)
    {
        instance.LocalScale = new(Popups.SmallScale);
        return new Sequence().Insert(0, instance.ScaleTo(1, Popups.DefaultOpenPopupDuration).Ease(Popups.Settings.OpenEase));
    }

    /// Scales an element out like a closing popup. The caller has to hide it afterwards.
    public static Sequence GetCloseTween(SceneObject instance, Action? onComplete = null)
    {
        instance.LocalScale = Vector3.One;
        return new Sequence().Insert(0, instance.ScaleTo(Popups.SmallScale, Popups.CloseDuration).Ease(Popups.Settings.CloseEase)).Then(onComplete);
    }

    /// Calls the setter every frame with endPoint multiplied by the curve, which is evaluated from startValue to endValue.
    public static Tween TweenFromAnimationCurve(Curve animationCurve, Vector3 endPoint,
        Action<Vector3> setter, float duration, float startValue = 0, float endValue = 1) =>
        Tweens.Run(startValue, endValue, duration, value => setter(endPoint * animationCurve.At(value)));

    /// Moves an item to an offset from a target, and follows the target if that moves meanwhile.
    public static Tween DOMoveInTargetLocalSpace(SceneObject item, SceneObject target, Vector3 targetLocalEndPosition, float duration) =>
        Tweens.To(() => item.Position - target.Position, way => item.Position = target.Position + way, targetLocalEndPosition, duration).With(item);

    /// Swaps the time and value of each key. The tangents are lost, so values between the keys are approximate.
    public static Curve InvertAnimationCurve(Curve curve) => new(curve.Keys.Select(static key => new CurveKey(key.Value, key.Time)));

    /// Estimates the time at which a monotonic curve reaches a value.
    public static float GetTimeEstimation(Curve curve, float targetValue) => InvertAnimationCurve(curve).At(targetValue);
}
