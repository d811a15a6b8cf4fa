using System.Numerics;

namespace Stage;

/// Turns the positions of fingers and mouse, from the window or a test, into events for the canvas: press, click, drag, hover and scroll.
public static class Pointers
{
    /// Clicks that follow each other faster than this count as double clicks.
    const double DoubleClickSeconds = 0.3;

    /// Double tap: a hurried player who taps twice within this time means it only once.
    const double DoubleTapGuardSeconds = 0.5;

    /// Id of the pointer for taps that the keyboard triggers.
    const int KeyboardPointerId = -1;

    static readonly List<PointerEvent> known = [];
    static readonly List<PointerEvent> held = [];

    static (SceneObject? On, Vector2 Position, double Time) lastClick;

    /// Pixels that a pointer moves before a press becomes a drag, on a screen of 96 dots an inch.
    public static float DragThreshold { get; set; } = 10;

    /// Pointers that are down now, in the order they came.
    public static IReadOnlyList<PointerEvent> Held => held;

    /// Where the mouse, or the first finger, is or was last.
    public static Vector2 Position => Of(0).LastPosition;

    /// Shape of the cursor, as the object under the mouse wants it.
    public static CursorShape Look => Receivers.FindReceiver<IHasCursor>(Of(0).Over)?.Get<IHasCursor>()?.Look ?? CursorShape.Arrow;

    /// Asked for every pointer that goes down; one that is refused counts as held but presses and drags nothing.
    public static Func<PointerEvent, bool>? Admission { get; set; }

    /// Raised before a press is delivered, for whatever closes or loses the focus when the player presses elsewhere. A listener may use the press up.
    public static event Action<PointerEvent>? Pressing;

    /// Whether a tap now may be the unintended second half of a double tap. The time of the first one is on the unscaled clock.
    public static bool IsSecondTap(double first) => Loop.UnscaledNow < first + DoubleTapGuardSeconds;

    /// Hit test: the object that a press at this position would reach.
    public static SceneObject? At(Vector2 position) => HitTest.FindTopmost(position);

    public static void Press(int id, Vector2 position)
    {
        var e = Of(id);
        if (e.IsDown) Cancel(id);
        e.LastPosition = position;
        e.MoveTo(position);
        (e.PressPosition, e.IsDown, e.IsDragging, e.IsUsed, e.IsDragImmediate) = (position, true, false, false, false);
        held.Add(e);
        Hover(e, HitTest.FindTopmost(position));
        if (Admission?.Invoke(e) == false) return;

        Guard.Tell(Pressing, e);
        if (e.IsUsed) return;
        e.Dragged = Receivers.FindReceiver<IDrag>(e.Over);
        Receivers.Call<IPotentialDrag>(e.Dragged, e, static (to, e) => to.OnInitializePotentialDrag(e));
        if (e.IsUsed) return;
        e.Pressed = Receivers.FindReceiver<IPointerDown>(e.Over) ?? Receivers.FindReceiver<IPointerClick>(e.Over);
        bool isSamePlace = lastClick.On is not null && Vector2.Distance(position, lastClick.Position) <= 2 * Threshold;
        // Double tap: the second tap isn't meant for something that the first one has brought under the finger.
        if (isSamePlace && e.Pressed != lastClick.On && IsSecondTap(lastClick.Time))
        {
            e.Pressed = null;
            return;
        }
        bool again = isSamePlace && e.Pressed == lastClick.On && Loop.UnscaledNow - lastClick.Time <= DoubleClickSeconds;
        e.Clicks = again ? e.Clicks + 1 : 1;
        Receivers.Call<IPointerDown>(e.Pressed, e, static (to, e) => to.OnPointerDown(e));
    }

    public static void Move(int id, Vector2 position)
    {
        var e = Of(id);
        if (position == e.LastPosition) return;
        e.MoveTo(position);
        Hover(e, HitTest.FindTopmost(position));
        if (!e.IsDown || e.Dragged is null) return;
        if (!e.IsDragging && ShouldStartDrag(e)) BeginDrag(e);
        if (e.IsDragging) Receivers.Call<IDrag>(e.Dragged, e, static (to, e) => to.OnDrag(e));
    }

    /// Lifts a pointer, where it was last unless a place is given.
    public static void Release(int id, Vector2? position = null)
    {
        var e = Of(id);
        if (!e.IsDown) return;
        Move(id, position ?? e.LastPosition);
        e.Position = e.LastPosition;
        // Things may have moved under a pointer that rested.
        Hover(e, HitTest.FindTopmost(e.Position));
        Receivers.Call<IPointerUp>(e.Pressed, e, static (to, e) => to.OnPointerUp(e));
        if (e.IsDragging) Receivers.Call<IDrop>(Receivers.FindReceiver<IDrop>(e.Over), e, static (to, e) => to.OnDrop(e));
        else Click(e);
        Lift(e);
    }

    /// Whether a tap on the object's middle would be one on the object.
    public static bool CanTap(SceneObject item)
    {
        var at = item.Rectangle!.WorldArea.Center;
        return at.X >= 0 && at.Y >= 0 && at.X <= Machine.ScreenWidth && at.Y <= Machine.ScreenHeight && item.Holds(HitTest.FindTopmost(at));
    }

    /// Taps an object in its middle, as a key does that stands for it. False when something else lies there.
    public static bool Tap(SceneObject on)
    {
        if (!CanTap(on)) return false;
        var at = on.Rectangle!.WorldArea.Center;
        Press(KeyboardPointerId, at);
        Release(KeyboardPointerId, at);
        return true;
    }

    /// Takes a pointer away without a click or a drop, as when the window loses the focus.
    public static void Cancel(int id)
    {
        var e = Of(id);
        if (!e.IsDown) return;
        e.IsCancelled = true;
        Receivers.Call<IPointerUp>(e.Pressed, e, static (to, e) => to.OnPointerUp(e));
        Lift(e);
        e.IsCancelled = false;
    }

    /// Turns the mouse wheel by so many notches, up and to the right being positive.
    public static void Turn(Vector2 position, Vector2 notches)
    {
        Move(0, position);
        var e = Of(0);
        // Something may have opened or scrolled away under a mouse that rests.
        Hover(e, HitTest.FindTopmost(position));
        (e.Wheel, e.IsUsed) = (notches, false);
        Receivers.Call<IScroll>(Receivers.FindReceiver<IScroll>(e.Over), e, static (to, e) => to.OnScroll(e));
        e.Wheel = Vector2.Zero;
    }

    internal static void Reset()
    {
        known.Clear();
        held.Clear();
        (lastClick, Admission, Pressing, DragThreshold) = (default, null, null, 10);
    }

    static float Threshold => DragThreshold * Machine.DotsPerInch / 96;

    static PointerEvent Of(int id)
    {
        foreach (var pointer in known)
            if (pointer.Id == id) return pointer;
        var added = new PointerEvent(id);
        known.Add(added);
        return added;
    }

    static bool ShouldStartDrag(PointerEvent e) =>
        (e.IsDragImmediate && e.Pressed == e.Dragged) || Vector2.Distance(e.LastPosition, e.PressPosition) >= Threshold;

    static void BeginDrag(PointerEvent e)
    {
        if (e.Pressed != e.Dragged)
        {
            Receivers.Call<IPointerUp>(e.Pressed, e, static (to, e) => to.OnPointerUp(e));
            e.Pressed = null;
        }
        e.IsDragging = true;
        Receivers.Call<IBeginDrag>(e.Dragged, e, static (to, e) => to.OnBeginDrag(e));
    }

    static void Click(PointerEvent e)
    {
        if (e.Pressed is null) return;
        lastClick = (e.Pressed, e.Position, Loop.UnscaledNow);
        var target = Receivers.FindReceiver<IPointerClick>(e.Pressed);
        if (target == Receivers.FindReceiver<IPointerClick>(e.Over)
            || target == Receivers.FindReceiver<IPointerClick>(HitTestNearerCenter(e))
            || HasSlippedAway(e))
            Receivers.Call<IPointerClick>(target, e, static (to, e) => to.OnPointerClick(e));
    }

    /// Whether the pressed object has moved away from under a resting finger, as on a panel that is still opening. The press still counts as a click.
    static bool HasSlippedAway(PointerEvent e) => Vector2.Distance(e.Position, e.PressPosition) <= Threshold
        && e.Pressed is { IsActive: true, IsDestroyed: false, Rectangle: { } pressed } && !pressed.WorldArea.Contains(e.Position);

    /// Hit test a little nearer to the object's middle, because a pressed button shrinks and would slip from under a finger at its edge.
    static SceneObject? HitTestNearerCenter(PointerEvent e) =>
        e.Pressed?.Rectangle is { } pressed ? HitTest.FindTopmost(Vector2.Lerp(e.Position, pressed.WorldArea.Center, 0.1f)) : null;

    static void Lift(PointerEvent e)
    {
        if (e.IsDragging) Receivers.Call<IEndDrag>(e.Dragged, e, static (to, e) => to.OnEndDrag(e));
        (e.IsDown, e.IsDragging, e.Pressed, e.Dragged) = (false, false, null, null);
        held.Remove(e);
        if (e.Id != 0) Hover(e, null);
    }

    /// Hover: sends exit events to the objects that the pointer has left, and enter events to the new ones. Objects above both get none.
    static void Hover(PointerEvent e, SceneObject? over)
    {
        if (over == e.Over) return;
        var left = e.Over;
        e.Over = over;
        for (var item = left; item is not null && !item.Holds(over); item = item.Parent)
            Receivers.Call<IPointerExit>(item, e, static (to, e) => to.OnPointerExit(e));
        for (var item = over; item is not null && !item.Holds(left); item = item.Parent)
            Receivers.Call<IPointerEnter>(item, e, static (to, e) => to.OnPointerEnter(e));
    }
}
