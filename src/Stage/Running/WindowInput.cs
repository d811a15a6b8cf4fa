using System.Numerics;
using Raylib_cs;

namespace Stage;

/// Hands the window's mouse and touches on to the pointers.
static class WindowInput
{
    const int Mouse = 0;

    static readonly HashSet<int> touching = [], seen = [];
    static Vector2 lastMouse;
    static bool pressed;

    public static void Read()
    {
        if (Raylib.GetTouchPointCount() > 0 || touching.Count > 0) ReadTouches();
        else ReadMouse();
    }

    static void ReadMouse()
    {
        var at = OnScreen(Raylib.GetMousePosition());
        if (at != lastMouse) Pointers.Move(Mouse, lastMouse = at);
        bool down = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (down && !pressed) Pointers.Press(Mouse, at);
        if (!down && pressed) Pointers.Release(Mouse, at);
        pressed = down;
        if (Raylib.GetMouseWheelMoveV() is var notches && notches != Vector2.Zero) Pointers.Turn(at, notches);
    }

    static void ReadTouches()
    {
        seen.Clear();
        for (int i = 0; i < Raylib.GetTouchPointCount(); i++)
        {
            int id = Raylib.GetTouchPointId(i) + 1;
            var at = OnScreen(Raylib.GetTouchPosition(i));
            seen.Add(id);
            if (touching.Add(id)) Pointers.Press(id, at);
            else Pointers.Move(id, at);
        }
        foreach (int id in touching.Except(seen).ToArray())
        {
            touching.Remove(id);
            Pointers.Release(id, Pointers.Held.FirstOrDefault(held => held.Id == id)?.Position ?? default);
        }
    }

    /// The screen's pixels count from the lower left.
    static Vector2 OnScreen(Vector2 point)
    {
        var scale = Raylib.GetWindowScaleDPI();
        return new(point.X * scale.X, Machine.ScreenHeight - point.Y * scale.Y);
    }
}
