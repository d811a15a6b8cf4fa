using System.Numerics;

namespace Hollyrest;

/// A row that can be dragged aside. On release it slides back, or stays open if it was dragged far enough.
public class DragRect : Layout
{
    const float GlideSpeed = 1000;

    public enum Direction { Horizontal, Vertical, HorizontalAndVertical }

    readonly Rectangle? rectTransform;
    TouchController? touch;
    Vector2 originalPosition, target, initialEventPosition;
    bool isDragging, isInsideAngle, isDragAngleChecked;

    public Direction Axis { get; set; }

    /// Offset at which a dragged row stays open, as a fraction of its width.
    public float Limit { get; set; }

    /// Angle in degrees within which a drag moves the row; other drags are left to the list.
    public float DragAngleThreshold { get; set; } = 60;

    /// Distance in pixels after which the direction of a drag is determined.
    public float InertiaThreshold { get; set; } = 10;

    /// ClampLeft keeps the row from moving to the right of its place, ClampRight from moving to the left.
    public bool ClampLeft { get; set; }
    public bool ClampRight { get; set; }

    /// Called when a press ends that wasn't a drag.
    public Action? OnEventUp { get; set; }
    public Action<PointerEvent>? OnBeginDrag { get; set; }

    /// Called for drags that don't move the row.
    public Action<PointerEvent>? OnDrag { get; set; }
    public Action<PointerEvent>? OnEndDrag { get; set; }

    /// Called in every frame in which the row rests in its place.
    public Action? OnRectPositionReset { get; set; }
    public Action? OnDragPositive { get; set; }
    public Action? OnDragNegative { get; set; }

    SceneObject MovedObject => (rectTransform ?? Rectangle).Object;

    Vector2 Place
    {
        get => MovedObject.LocalPosition.AsVector2();
        set => MovedObject.LocalPosition = value.AsVector3();
    }

    public override void OnCreate()
    {
        originalPosition = Place;
        touch ??= Object.GetOrAdd<TouchController>();
        touch.PointerDown += _ => isDragging = true;
        touch.PointerUp += Lift;
        touch.BeginDrag += Begin;
        touch.Drag += Drag;
        touch.EndDrag += End;
    }

    void Lift(PointerEvent e)
    {
        isDragging = false;
        if (!e.IsDragging && !e.IsCancelled) OnEventUp?.Invoke();
    }

    void Begin(PointerEvent e)
    {
        // Set here as well, since a button in the row may have received the press.
        (isDragging, isDragAngleChecked, initialEventPosition) = (true, false, e.Position);
        OnBeginDrag?.Invoke(e);
    }

    void Drag(PointerEvent e)
    {
        var way = e.Position - initialEventPosition;
        if (!isDragAngleChecked && way.Length() > InertiaThreshold) (isInsideAngle, isDragAngleChecked) = (IsInsideAngleThreshold(way), true);
        if (isInsideAngle) Follow(touch!.DeltaPos);
        else
        {
            e.Position = e.Position with { X = 0 };
            OnDrag?.Invoke(e);
        }
    }

    void Follow(Vector2 pixels)
    {
        var before = Place;
        var way = pixels / (MovedObject.Parent?.WorldScale ?? Vector3.One).AsVector2();
        if (Axis == Direction.Horizontal) way.Y = 0;
        if (Axis == Direction.Vertical) way.X = 0;
        var after = before + way;
        if (Axis == Direction.Horizontal)
        {
            if (ClampLeft) after.X = MathF.Min(after.X, originalPosition.X);
            if (ClampRight) after.X = MathF.Max(after.X, originalPosition.X);
            (before.X > 0 ? OnDragPositive : OnDragNegative)?.Invoke();
        }
        Place = after;
    }

    bool IsInsideAngleThreshold(Vector2 way)
    {
        float angle = MathF.Abs(MathF.Atan2(way.Y, way.X)) * 180 / MathF.PI;
        return Axis == Direction.Horizontal
            ? angle <= DragAngleThreshold / 2 || angle >= 180 - DragAngleThreshold / 2
            : angle > DragAngleThreshold && angle < 180 - DragAngleThreshold;
    }

    void End(PointerEvent e)
    {
        isDragging = false;
        float limit = Limit * (rectTransform ?? Rectangle).Width, way = touch!.LastEventPosition.X - touch.BeginDragPos.X;
        target = Place switch
        {
            var place when way < 0 && place.X < -limit => place with { X = -limit },
            var place when way > 0 && place.X > limit => place with { X = limit },
            _ => Vector2.Zero,
        };
        OnEndDrag?.Invoke(e);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (isDragging) return;
        var left = target - Place;
        float step = GlideSpeed * Loop.Delta;
        Place = left.Length() <= step ? target : Place + Vector2.Normalize(left) * step;
        if (Place.LengthSquared() < 1e-6f) OnRectPositionReset?.Invoke();
    }

    public void SetTargetPosition(Vector2 position) => target = position;
    public void SetLocalPosition(Vector2 position) => Place = position;

    public void ResetPosition() => (Place, target) = (originalPosition, Vector2.Zero);

    /// Along one axis only: 0 is x, 1 is y.
    public void ResetPosition(int axis)
    {
        Place = Place.WithElement(axis, originalPosition[axis]);
        target = Vector2.Zero;
    }
}
