using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Stage;

/// Reads mouse and keyboard from the window and passes them on to the game. Touch arrives as mouse input.
static class WindowInput
{
    const int Mouse = 0;
    const KeyboardKey FirstNonPrintingKey = KeyboardKey.Escape;

    /// Input events in their order, queued until the game handles them.
    static readonly Queue<Action> eventQueue = [];

    /// Keys that are down, with their names in the keyboard layout at the time of the press.
    static readonly Dictionary<KeyboardKey, Key> held = [];

    static Vector2 lastMouse;
    static CursorShape look;
    static bool pressed, wasFocused = true;

    /// Once a frame.
    public static void ReadMovement()
    {
        if (ToScreenPixels(Raylib.GetMousePosition()) is var at && at != lastMouse) Pointers.Move(Mouse, lastMouse = at);
        if (Pointers.Look is var now && now != look) Raylib.SetMouseCursor(CursorFor(look = now));
    }

    static MouseCursor CursorFor(CursorShape look) => look switch
    {
        CursorShape.Hand => MouseCursor.PointingHand,
        CursorShape.Text => MouseCursor.IBeam,
        _ => MouseCursor.Default,
    };

    /// Polls input and passes it on. Called several times a frame, so that short clicks and keys aren't missed.
    public static void Listen()
    {
        Look();
        Tell();
    }

    /// Polls input without passing it on, for the middle of long work: a click that begins and ends between two polls would be lost.
    public static void Look()
    {
        Raylib.PollInputEvents();
        Note();
    }

    static void Tell()
    {
        while (eventQueue.TryDequeue(out var happened)) happened();
    }

    /// Queues what the last poll has found. Call it after each poll, since the next one overwrites the state.
    static void Note()
    {
        if (Raylib.WindowShouldClose()) eventQueue.Enqueue(Loop.Quit);
        bool isFocused = Raylib.IsWindowFocused();
        if (isFocused != wasFocused) eventQueue.Enqueue(() => Loop.SetFocused(isFocused));
        wasFocused = isFocused;
        ReadMouse();
        ReadKeys();
        ReadText();
    }

    static void ReadMouse()
    {
        var at = ToScreenPixels(Raylib.GetMousePosition());
        bool down = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (down && !pressed) eventQueue.Enqueue(() => Pointers.Press(Mouse, at));
        // Lost focus: the system also releases the button when another window takes the focus, which must not count as a click.
        if (!down && pressed && wasFocused) eventQueue.Enqueue(() => Pointers.Release(Mouse, at));
        else if (!down && pressed) eventQueue.Enqueue(static () => Pointers.Cancel(Mouse));
        pressed = down;
        if (Raylib.GetMouseWheelMoveV() is var notches && notches != Vector2.Zero)
            eventQueue.Enqueue(() => Pointers.Turn(at, notches with { X = -notches.X }));
    }

    /// Whether a shortcut's modifier key is down, so that the keys pressed with it type no letters. The queue may still hold that key's event.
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
                eventQueue.Enqueue(() => Keyboard.Release(name));
            }
            else if (Raylib.IsKeyPressedRepeat(key)) eventQueue.Enqueue(() => Keyboard.Press(name));
        }
        while ((KeyboardKey)Raylib.GetKeyPressed() is not KeyboardKey.Null and var key)
        {
            var name = held[key] = KeyboardLayout.Translate((Key)key);
            eventQueue.Enqueue(() => Keyboard.Press(name));
            // Order of input: raylib has one queue for keys and one for letters. On a slow frame, the Enter after a word must not overtake its last letter.
            if (key < FirstNonPrintingKey && !IsCommandHeld) ReadLetter();
        }
    }

    /// Reads the remaining letters, such as those composed by an input method.
    static void ReadText()
    {
        while (ReadLetter()) { }
    }

    static bool ReadLetter()
    {
        int letter = Raylib.GetCharPressed();
        if (Rune.TryCreate(letter, out var rune) && letter != 0) eventQueue.Enqueue(() => Keyboard.Type(rune.ToString()));
        return letter != 0;
    }

    /// Converts window coordinates, from the upper left, to screen pixels, from the lower left. On high-DPI screens the two also differ in scale.
    static Vector2 ToScreenPixels(Vector2 point)
    {
        var scale = new Vector2(Machine.ScreenWidth, Machine.ScreenHeight) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new(point.X * scale.X, Machine.ScreenHeight - point.Y * scale.Y);
    }
}
