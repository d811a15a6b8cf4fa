using System.Numerics;

namespace Stage;

/// A window onto a larger content that fingers, the wheel and its own momentum move.
/// The content hangs directly below the viewport;
/// at the start its anchored position is 0, and it grows upwards (y) or shrinks to the left (x) as the view scrolls on.
public class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// A touch on content that coasts faster than this only stops it.
    const float CatchSpeed = 300;

    /// Easing rate of the mouse wheel, per second. With a higher one, the content reaches the wheel's target sooner.
    const float WheelEaseRate = 18;

    Vector2 grabbedAt, contentAtGrab, wheel, velocity;

    /// The content's position after the last drag event, and at the last frame.
    Vector2 draggedPosition, previousDraggedPosition;

    (Vector2 Position, Vector2 Size, Vector2 View) last;
    PointerEvent? grabbedBy;
    ScrollView? outer;

    /// The visible part: the own rectangle unless another is given.
    public Rectangle Viewport { get => field ??= Rectangle; set; }

    /// What moves: the viewport's first child unless another is given.
    public Rectangle Content
    {
        get => field ??= Viewport.Object.Children.FirstOrDefault()?.Rectangle ?? throw new InvalidOperationException($"{this} has no content to scroll.");
        set;
    }

    [KeptInCopies] public bool Vertical { get; set; } = true;
    [KeptInCopies] public bool Horizontal { get; set; }

    [KeptInCopies] public bool Inertia { get; set; } = true;

    /// What is left of the speed after a second of coasting.
    [KeptInCopies] public float DecelerationRate { get; set; } = 0.135f;

    /// Whether the content can be pulled beyond its ends, from where it springs back.
    [KeptInCopies] public bool Elastic { get; set; } = true;

    /// Seconds, roughly, that the content takes to spring back.
    [KeptInCopies] public float Elasticity { get; set; } = 0.1f;

    /// Content units for a notch of the wheel.
    [KeptInCopies] public float WheelStep { get; set; } = 160;

    /// How far the contents fade towards a side where more of them is hidden. The viewport needs a mask.
    [KeptInCopies] public float SoftEdge { get; set; }

    /// How far the first entry may extend above the view. Once the content scrolls, it is cut off at the view's edge, below a title.
    [KeptInCopies] public float Overhang { get; set; }

    /// Content units a second. Setting it also ends what the wheel began.
    public Vector2 Velocity { get => velocity; set => (velocity, wheel) = (value, default); }

    public bool IsDragging => grabbedBy is not null && outer is null;

    /// Told the normalized position whenever the content has moved.
    public Action<Vector2>? Moved { get; set; }

    /// 0 to 1 on each axis: x from the left, y from the bottom, so that 1 is the top.
    public Vector2 NormalizedPosition
    {
        get => new(Fraction(0), Fraction(1));
        set
        {
            for (int axis = 0; axis < 2; axis++)
                if (Hidden(axis) is var (before, behind) && (before + behind > 0 || CanScroll(axis))) Shift(axis, before - value[axis] * (before + behind));
        }
    }

    /// Endless list: whether less than a view's length is left, so that more entries should be loaded.
    public bool IsNearEnd => Vertical ? Hidden(1).Before < Viewport.Height : Hidden(0).Behind < Viewport.Width;

    float Fraction(int axis) => Hidden(axis) is var (before, behind) && before + behind > 0 ? before / (before + behind) : axis;

    public override void OnDisable() => (grabbedBy, outer, Velocity) = (null, null, default);

    public void OnInitializePotentialDrag(PointerEvent e)
    {
        if (velocity.Length() > CatchSpeed) e.IsUsed = true;
        Velocity = default;
        FindViewAbove()?.OnInitializePotentialDrag(e);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        // One finger at a time.
        if (grabbedBy is not null && grabbedBy != e) return;
        grabbedBy = e;
        outer = FindOuterView(e.Position - e.PressPosition);
        outer?.OnBeginDrag(e);
        (grabbedAt, contentAtGrab, Velocity) = (Viewport.ToLocal(e.Position), Content.AnchoredPosition, default);
        for (int axis = 0; axis < 2; axis++)
            if (GetOverscroll(axis, 0) is not 0 and var stretched) contentAtGrab[axis] += stretched - RubberBand.Unstretch(stretched, Viewport.Size[axis]);
        draggedPosition = previousDraggedPosition = Content.AnchoredPosition;
    }

    public void OnDrag(PointerEvent e)
    {
        if (grabbedBy != e) return;
        if (outer is not null) { outer.OnDrag(e); return; }
        // Content that is moved by something else during a drag, such as new entries at its beginning, keeps that movement.
        var moved = Content.AnchoredPosition - draggedPosition;
        contentAtGrab += moved;
        previousDraggedPosition += moved;
        var way = contentAtGrab + Viewport.ToLocal(e.Position) - grabbedAt - Content.AnchoredPosition;
        for (int axis = 0; axis < 2; axis++)
        {
            if (!CanScroll(axis)) continue;
            float beyond = GetOverscroll(axis, way[axis]);
            Shift(axis, way[axis] + beyond - (Elastic ? RubberBand.Stretch(beyond, Viewport.Size[axis]) : 0));
        }
        draggedPosition = Content.AnchoredPosition;
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (grabbedBy != e) return;
        outer?.OnEndDrag(e);
        (grabbedBy, outer) = (null, null);
    }

    public void OnScroll(PointerEvent e)
    {
        var notches = e.Wheel;
        // A view that only scrolls sideways takes the upright wheel too, unless a view around it can use it.
        if (FindOuterView(notches) is { } better) { better.OnScroll(e); return; }
        if (!Vertical) notches = new(notches.X == 0 ? -notches.Y : notches.X, 0);
        velocity = default;
        wheel -= notches * WheelStep;
        e.IsUsed = true;
    }

    public override void OnLateUpdate()
    {
        float seconds = Loop.UnscaledDelta;
        if (seconds <= 0) return;
        // A drag's end never arrives if the view that forwards it is destroyed during the drag.
        if (grabbedBy is { IsDragging: false }) (grabbedBy, outer) = (null, null);
        if (!IsDragging)
            for (int axis = 0; axis < 2; axis++)
                if (CanScroll(axis)) Coast(axis, seconds);
        var now = (Content.AnchoredPosition, Content.Size, Viewport.Size);
        if (IsDragging && Inertia)
            velocity = Vector2.Lerp(velocity, (draggedPosition - previousDraggedPosition) / seconds, 1 - MathF.Exp(-20 * seconds));
        previousDraggedPosition = draggedPosition;
        if (now == last) return;
        last = now;
        UpdateEdgeFade();
        Moved?.Invoke(NormalizedPosition);
    }

    void UpdateEdgeFade()
    {
        if (SoftEdge <= 0 || Viewport.Object.Get<Mask>() is not { } mask) return;
        var (left, right) = Hidden(0);
        var (below, above) = Hidden(1);
        if (Overhang > 0) mask.ClipMargin = mask.ClipMargin with { Top = Math.Clamp(Overhang - above, 0, Overhang) };
        mask.Softness = new(Fade(left), Fade(above), Fade(right), Fade(below));

        float Fade(float hidden) => Math.Clamp(hidden, 0, SoftEdge);
    }

    /// How much content lies outside the viewport on either side.
    (float Before, float Behind) Hidden(int axis)
    {
        var (start, end, viewStart, viewEnd) = Spans(axis);
        return (viewStart - start, end - viewEnd);
    }

    /// One frame without a finger: the wheel, the way back from beyond an end, or momentum.
    void Coast(int axis, float seconds)
    {
        if (wheel[axis] != 0) { FollowWheel(axis, seconds); return; }
        float back = GetOverscroll(axis, 0), speed = velocity[axis];
        if (back != 0 && Elastic)
        {
            (float way, speed) = RubberBand.SpringBack(back, speed, Elasticity, seconds);
            // Ends the spring once the rest is within the rounding tolerance. In very long content, the remaining speed would otherwise carry it past the end.
            if (GetOverscroll(axis, way) == 0 && MathF.Abs(speed) < CatchSpeed) (way, speed) = (back, 0);
            Shift(axis, way);
        }
        else if (speed != 0)
        {
            speed = Inertia && MathF.Abs(speed) >= 1 ? speed * MathF.Pow(DecelerationRate, seconds) : 0;
            Shift(axis, speed * seconds);
        }
        if (!Elastic && GetOverscroll(axis, 0) is not 0 and var excess) { Shift(axis, excess); speed = 0; }
        velocity[axis] = speed;
    }

    void FollowWheel(int axis, float seconds)
    {
        float left = wheel[axis];
        float way = MathF.Abs(left) < 1 ? left : left * (1 - MathF.Exp(-WheelEaseRate * seconds));
        float beyond = GetOverscroll(axis, way);
        wheel[axis] = beyond == 0 ? left - way : 0;
        velocity[axis] = wheel[axis] == 0 ? 0 : way / seconds;
        Shift(axis, way + beyond);
    }

    bool CanScroll(int axis) => axis == 0 ? Horizontal : Vertical;

    /// The nearest view above that scrolls along this direction when this one doesn't; a tie stays here.
    ScrollView? FindOuterView(Vector2 direction)
    {
        float x = MathF.Abs(direction.X), y = MathF.Abs(direction.Y);
        int axis = x > y ? 0 : 1;
        if (x == y || CanScroll(axis)) return null;
        var view = FindViewAbove();
        while (view is not null && !view.CanScroll(axis)) view = view.FindViewAbove();
        return view;
    }

    ScrollView? FindViewAbove()
    {
        for (var above = Object.Parent; above is not null; above = above.Parent)
            if (above.Get<ScrollView>() is { IsActiveAndEnabled: true } view) return view;
        return null;
    }

    /// How far the content, once moved by so much, has to come back for its ends to lie at the viewport's.
    float GetOverscroll(int axis, float way)
    {
        var (start, end, viewStart, viewEnd) = Spans(axis);
        // Rounding errors must not keep the content moving.
        float slack = 0.01f + (end - start) * 1e-6f;
        if (start + way > viewStart + slack) return viewStart - start - way;
        if (end + way < viewEnd - slack) return viewEnd - end - way;
        return 0;
    }

    /// Where content and viewport begin and end along an axis. Short content counts as long as the viewport, so that it rests at its pivot.
    (float Start, float End, float ViewStart, float ViewEnd) Spans(int axis)
    {
        Rect view = Viewport.Area, area = Content.Area;
        float scale = axis == 0 ? Content.Object.LocalScale.X : Content.Object.LocalScale.Y;
        float at = Content.LocalPosition[axis], start = at + area.Position[axis] * scale, end = start + area.Size[axis] * scale;
        float spare = MathF.Max(0, view.Size[axis] - (end - start)), pivot = Content.Pivot[axis];
        return (start - spare * pivot, end + spare * (1 - pivot), view.Position[axis], view.Position[axis] + view.Size[axis]);
    }

    void Shift(int axis, float way)
    {
        if (way == 0) return;
        var position = Content.AnchoredPosition;
        position[axis] += way;
        Content.AnchoredPosition = position;
    }
}
