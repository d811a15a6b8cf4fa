using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Stage;

/// Hands on what the player did with mouse and keys since the last frame. Fingers arrive as a mouse.
static class WindowInput
{
    const int Mouse = 0;
    const KeyboardKey FirstWithoutLetter = KeyboardKey.Escape;

    /// What has happened, in its order, until the game has time for it.
    static readonly Queue<Action> noted = [];

    /// With their names on the player's keyboard as they went down.
    static readonly Dictionary<KeyboardKey, Key> held = [];

    static Vector2 lastMouse;
    static MouseLook look;
    static bool pressed, wasFocused = true;

    /// Once a frame.
    public static void ReadMovement()
    {
        if (OnScreen(Raylib.GetMousePosition()) is var at && at != lastMouse) Pointers.Move(Mouse, lastMouse = at);
        if (Pointers.Look is var now && now != look) Raylib.SetMouseCursor(CursorFor(look = now));
    }

    static MouseCursor CursorFor(MouseLook look) => look switch
    {
        MouseLook.Hand => MouseCursor.PointingHand,
        MouseLook.Text => MouseCursor.IBeam,
        _ => MouseCursor.Default,
    };

    /// Hears what can come and go between two frames.
    public static void Listen()
    {
        Look();
        Tell();
    }

    /// For the middle of long work: a click that begins and ends between two looks is lost. The game hears of it later.
    public static void Look()
    {
        Raylib.PollInputEvents();
        Note();
    }

    static void Tell()
    {
        while (noted.TryDequeue(out var happened)) happened();
    }

    /// Once after each look at the system's events, which forgets what the last one saw.
    static void Note()
    {
        if (Raylib.WindowShouldClose()) noted.Enqueue(Loop.Quit);
        bool isFocused = Raylib.IsWindowFocused();
        if (isFocused != wasFocused) noted.Enqueue(() => Loop.TellFocus(isFocused));
        wasFocused = isFocused;
        ReadMouse();
        ReadKeys();
        ReadText();
    }

    static void ReadMouse()
    {
        var at = OnScreen(Raylib.GetMousePosition());
        bool down = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (down && !pressed) noted.Enqueue(() => Pointers.Press(Mouse, at));
        // The system lifts the button too when another window takes the focus.
        if (!down && pressed && wasFocused) noted.Enqueue(() => Pointers.Release(Mouse, at));
        else if (!down && pressed) noted.Enqueue(static () => Pointers.Cancel(Mouse));
        pressed = down;
        if (Raylib.GetMouseWheelMoveV() is var notches && notches != Vector2.Zero)
            noted.Enqueue(() => Pointers.Turn(at, notches with { X = -notches.X }));
    }

    /// What is pressed with it writes no letter. The game may not have heard of it yet.
    static bool IsCommandHeld => OperatingSystem.IsMacOS()
        ? held.ContainsKey(KeyboardKey.LeftSuper) || held.ContainsKey(KeyboardKey.RightSuper)
        : (held.ContainsKey(KeyboardKey.LeftControl) || held.ContainsKey(KeyboardKey.RightControl)) && !held.ContainsKey(KeyboardKey.RightAlt);

    static void ReadKeys()
    {
        foreach (var (key, name) in held)
        {
            if (!Raylib.IsKeyDown(key))
            {
                held.Remove(key);
                noted.Enqueue(() => Keyboard.Release(name));
            }
            else if (Raylib.IsKeyPressedRepeat(key)) noted.Enqueue(() => Keyboard.Press(name));
        }
        while ((KeyboardKey)Raylib.GetKeyPressed() is not KeyboardKey.Null and var key)
        {
            var name = held[key] = KeyboardLayout.Translate((Key)key);
            noted.Enqueue(() => Keyboard.Press(name));
            // Keys and letters come in two queues. On a slow frame, the Enter behind a word must not overtake its last letter.
            if (key < FirstWithoutLetter && !IsCommandHeld) ReadLetter();
        }
    }

    /// What is left, such as letters that an input method has put together.
    static void ReadText()
    {
        while (ReadLetter()) { }
    }

    static bool ReadLetter()
    {
        int letter = Raylib.GetCharPressed();
        if (Rune.TryCreate(letter, out var rune) && letter != 0) noted.Enqueue(() => Keyboard.Type(rune.ToString()));
        return letter != 0;
    }

    /// The screen's pixels count from the lower left, and there may be more of them than the window's own measure says.
    static Vector2 OnScreen(Vector2 point)
    {
        var scale = new Vector2(Machine.ScreenWidth, Machine.ScreenHeight) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new(point.X * scale.X, Machine.ScreenHeight - point.Y * scale.Y);
    }
}
