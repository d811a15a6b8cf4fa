using System.Numerics;

namespace Aldervane.Torvane;

/// Gives code that observes a test access to the player's input.
public static class TorvaneInput
{
    public static ITorvaneInput CurrentInput { get; } = new TorvaneInputUnautomated();
}

/// The left button is 0. Down and up last for a frame.
public interface ITorvaneInput
{
    bool GetMouseButton(int button);
    bool GetMouseButtonUp(int button);
    bool GetMouseButtonDown(int button);

    Vector2 MousePosition { get; }
    int TouchCount { get; }
    Vector2 GetTouchPosition(int index);
}

/// Input of the game's window. The left button is the only one, and a touch presses it, too.
public sealed class TorvaneInputUnautomated : ITorvaneInput
{
    long frame = -1;
    bool wasDown, isDown;

    public bool GetMouseButton(int button) => Look(button) && isDown;
    public bool GetMouseButtonUp(int button) => Look(button) && wasDown && !isDown;
    public bool GetMouseButtonDown(int button) => Look(button) && !wasDown && isDown;

    public Vector2 MousePosition => Pointers.Position;
    public int TouchCount => Pointers.Held.Count;
    public Vector2 GetTouchPosition(int index) => Pointers.Held[index].Position;

    /// Updates the state on the first call in a frame. Returns whether this button exists.
    bool Look(int button)
    {
        if (frame != Loop.Frame) (frame, wasDown, isDown) = (Loop.Frame, isDown, Pointers.Held.Count > 0);
        return button == 0;
    }
}
