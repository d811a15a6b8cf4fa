using System.Numerics;

namespace Stage;

/// State of a finger or the mouse, as event receivers get it. Each pointer has a single, reused object, so its values change after the call. A receiver can
/// forward the event by calling another one's handler.
public sealed class PointerEvent
{
    Vector2 delta;
    long deltaEndFrame = -1;

    internal PointerEvent(int id) => Id = id;

    /// 0 is the mouse.
    public int Id { get; }

    public bool IsMouse => Id == 0;

    /// In screen pixels, y upwards: the world of a canvas. A receiver may change it for those it hands the event to.
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; internal set; }

    /// How far the pointer has moved since the last frame.
    public Vector2 Delta => Loop.Frame <= deltaEndFrame ? delta : Vector2.Zero;

    /// Notches of the mouse wheel, positive upwards and to the right.
    public Vector2 Wheel { get; internal set; }

    public bool IsDown { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// The pointer was taken away instead of lifted, so OnPointerUp doesn't complete a press.
    public bool IsCancelled { get; internal set; }

    /// Which press in a quick row this is: 2 for a double click.
    public int Clicks { get; internal set; }

    /// What lies under the pointer, and the objects that took the press and take the drag.
    public SceneObject? Over { get; internal set; }
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Dragged { get; internal set; }

    /// Set by a receiver that wants the event for itself: a press that only stops a coasting list, a wheel turned over a list that moved.
    public bool IsUsed { get; set; }

    /// Set before a drag by a receiver that follows the smallest movement, as a slider does.
    public bool IsDragImmediate { get; set; }

    internal Vector2 LastPosition;

    internal void MoveTo(Vector2 position)
    {
        delta = position - LastPosition;
        deltaEndFrame = Loop.Frame + 1;
        Position = LastPosition = position;
    }
}
