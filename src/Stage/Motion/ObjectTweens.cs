using System.Numerics;

namespace Stage;

/// Tweens that move, resize, rotate, fade or colour scene objects and their components.
public static class ObjectTweens
{
    extension(IHasSceneObject item)
    {
        /// To a place in the world.
        public Tween MoveTo(Vector3 place, double duration) => Change(item, static o => o.Position, static (o, v) => o.Position = v, place, duration);

        public Tween MoveLocalTo(Vector3 place, double duration) =>
            Change(item, static o => o.LocalPosition, static (o, v) => o.LocalPosition = v, place, duration);

        /// To an anchored position.
        public Tween SlideTo(Vector2 place, double duration) =>
            ChangeRectangle(item, static r => r.AnchoredPosition, static (r, v) => r.AnchoredPosition = v, place, duration);

        public Tween SlideToX(float x, double duration) => ChangeRectangle(
            item, static r => r.AnchoredPosition.X, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v }, x, duration);

        public Tween SlideToY(float y, double duration) => ChangeRectangle(
            item, static r => r.AnchoredPosition.Y, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { Y = v }, y, duration);

        /// To a size delta, which is the size itself where the anchors lie together.
        public Tween ResizeTo(Vector2 sizeDelta, double duration) =>
            ChangeRectangle(item, static r => r.SizeDelta, static (r, v) => r.SizeDelta = v, sizeDelta, duration);

        public Tween ScaleTo(float scale, double duration) => item.ScaleTo(new Vector3(scale), duration);
        public Tween ScaleTo(Vector3 scale, double duration) => Change(item, static o => o.LocalScale, static (o, v) => o.LocalScale = v, scale, duration);

        /// To angles in the world, the shortest way.
        public Tween RotateTo(Vector3 degrees, double duration) =>
            Change(item, static o => o.Rotation, static (o, v) => o.Rotation = v, Angles.ToRotation(degrees), duration);

        public Tween RotateLocalTo(Vector3 degrees, double duration) =>
            Change(item, static o => o.LocalRotation, static (o, v) => o.LocalRotation = v, Angles.ToRotation(degrees), duration);

        /// Swings to and fro, less and less, and comes to rest where it began. Elasticity says how far it swings to the other side.
        public Tween Wobble(Vector3 degrees, double duration, int swings = 10, float elasticity = 1) => Turn(item, degrees, t =>
        {
            float swing = MathF.Sin(MathF.PI * swings * t) * (1 - t);
            return swing < 0 ? swing * elasticity : swing;
        }, duration).Ease(Ease.Linear);

        /// Moves along Bézier curves from the object's position when the tween begins. For the points see SmoothPath.FromBezier.
        public Tween MoveAlong(IReadOnlyList<Vector3> points, double duration) => Follow(item, start => SmoothPath.FromBezier(start, points), duration);

        /// Moves along Bézier curves whose points are computed when the tween begins.
        public Tween MoveAlong(Func<IReadOnlyList<Vector3>> points, double duration) => Follow(item, start => SmoothPath.FromBezier(start, points()), duration);

        /// Moves smoothly through all the points, from the object's position when the tween begins.
        public Tween MoveThrough(IReadOnlyList<Vector3> points, double duration) => Follow(item, start => SmoothPath.Through([start, .. points]), duration);
    }

    public static Tween FadeTo(this CanvasGroup group, float alpha, double duration) =>
        new ValueTween<CanvasGroup, float>(group, static g => g.Alpha, static (g, v) => g.Alpha = v, alpha, duration);

    public static Tween FadeTo(this Graphic graphic, float alpha, double duration) =>
        new ValueTween<Graphic, float>(graphic, static g => g.Color.A, static (g, v) => g.Color = g.Color.WithAlpha(v), alpha, duration);

    public static Tween ColorTo(this Graphic graphic, Color color, double duration) =>
        new ValueTween<Graphic, Color>(graphic, static g => g.Color, static (g, v) => g.Color = v, color, duration);

    static Tween Change<T>(IHasSceneObject item, Func<SceneObject, T> get, Action<SceneObject, T> set, T end, double duration) =>
        new ValueTween<SceneObject, T>(item.Object, get, set, end, duration);

    static Tween ChangeRectangle<T>(IHasSceneObject item, Func<Rectangle, T> get, Action<Rectangle, T> set, T end, double duration)
    {
        var rectangle = item.Object.Rectangle ?? throw new InvalidOperationException($"\"{item.Object.Path}\" has no rectangle: it doesn't stand on a canvas.");
        return new ValueTween<Rectangle, T>(rectangle, get, set, end, duration).With(item.Object);
    }

    static Tween Turn(IHasSceneObject item, Vector3 degrees, Func<float, float> share, double duration)
    {
        var start = Quaternion.Identity;
        return Change(item, o => { start = o.LocalRotation; return 0f; },
            (o, t) => o.LocalRotation = Quaternion.Normalize(start * Angles.ToRotation(degrees * share(t))), 1f, duration);
    }

    static Tween Follow(IHasSceneObject item, Func<Vector3, SmoothPath> lay, double duration)
    {
        SmoothPath? path = null;
        return Change(item, o => { path = lay(o.Position); return 0f; }, (o, t) => o.Position = path!.At(t), 1f, duration);
    }
}
