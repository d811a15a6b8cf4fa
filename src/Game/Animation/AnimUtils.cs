using System.Numerics;

namespace Hollyrest;

/// Small tweens that many views build on.
public static class AnimUtils
{
    /// Lets an element appear as a popup does, from whatever size it has.
    public static Sequence GetOpenTween(SceneObject instance)
    {
        instance.LocalScale = new(Popups.SmallScale);
        return new Sequence().Insert(0, instance.ScaleTo(1, Popups.DefaultOpenPopupDuration).Ease(Popups.Settings.OpenEase));
    }

    /// Leaves it small; hiding it is the caller's.
    public static Sequence GetCloseTween(SceneObject instance, Action? onComplete = null)
    {
        instance.LocalScale = Vector3.One;
        return new Sequence().Insert(0, instance.ScaleTo(Popups.SmallScale, Popups.CloseDuration).Ease(Popups.Settings.CloseEase)).Then(onComplete);
    }

    /// Hands out the end point times the curve, whose time goes from one value to the other.
    public static Tween TweenFromAnimationCurve(Curve animationCurve, Vector3 endPoint,
        Action<Vector3> setter, float duration, float startValue = 0, float endValue = 1) =>
        Tweens.Run(startValue, endValue, duration, value => setter(endPoint * animationCurve.At(value)));

    /// Moves to a place beside a target, which may move meanwhile.
    public static Tween DOMoveInTargetLocalSpace(SceneObject item, SceneObject target, Vector3 targetLocalEndPosition, float duration) =>
        Tweens.To(() => item.Position - target.Position, way => item.Position = target.Position + way, targetLocalEndPosition, duration).With(item);

    /// Level at each key, so between them it only estimates.
    public static Curve InvertAnimationCurve(Curve curve) => new(curve.Keys.Select(static key => new CurveKey(key.Value, key.Time)));

    /// About when a curve that only rises, or only falls, reaches a value.
    public static float GetTimeEstimation(Curve curve, float targetValue) => InvertAnimationCurve(curve).At(targetValue);
}
