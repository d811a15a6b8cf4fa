namespace Stage;

// Event routing: except for enter and exit, an event goes to the nearest object, from the hit one upwards, with an enabled component that implements the
// interface. All such components on that object receive it.

public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// Sent to the object that took the press, wherever the pointer is by then, and also when a drag takes the press away.
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// Down and up on the same object, without a drag between.
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// Sent to the receiver of a possible drag before the press itself.
public interface IPotentialDrag { void OnInitializePotentialDrag(PointerEvent e); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// Sent to what lies under a drag that ends.
public interface IDrop { void OnDrop(PointerEvent e); }

/// The mouse wheel.
public interface IScroll { void OnScroll(PointerEvent e); }

/// Says what the mouse looks like over its object.
public interface IHasCursor { CursorShape Look { get; } }

public enum CursorShape { Arrow, Hand, Text }
