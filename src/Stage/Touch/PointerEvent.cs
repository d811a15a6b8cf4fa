using System.Numerics;

namespace Stage;

/// What a receiver is told about a finger or the mouse. One object follows each pointer, so a receiver reads it and lets go.
/// A receiver can hand it on to another one by calling that one's handler.
public sealed class PointerEvent
{
    Vector2 delta;
    long deltaEnds = -1;

    internal PointerEvent(int id) => Id = id;

    /// 0 is the mouse.
    public int Id { get; }

    public bool IsMouse => Id == 0;

    /// In screen pixels, y upwards: the world of a canvas. A receiver may change it for those it hands the event to.
    public Vector2 Position { get; set; }

    /// Where the pointer went down.
    public Vector2 PressPosition { get; internal set; }

    /// How far the pointer has moved since the last frame.
    public Vector2 Delta => Loop.Frame <= deltaEnds ? delta : Vector2.Zero;

    /// Notches of the mouse wheel, positive upwards and to the right.
    public Vector2 Wheel { get; internal set; }

    public bool IsDown { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// Taken away instead of lifted: what is told that it is up wasn't pressed.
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
    public bool DragsAtOnce { get; set; }

    internal Vector2 LastPosition;

    internal void MoveTo(Vector2 position)
    {
        delta = position - LastPosition;
        deltaEnds = Loop.Frame + 1;
        Position = LastPosition = position;
    }
}
