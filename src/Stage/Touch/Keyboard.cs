namespace Stage;

/// Keyboard input. The focused text field gets it first, and the game can ask for the keys that the field doesn't use.
public static class Keyboard
{
    static readonly HashSet<Key> held = [];
    static readonly Dictionary<Key, long> pressedFrames = [];

    public static bool IsDown(Key key) => held.Contains(key);

    /// Whether the key was pressed for this frame and neither a text field nor an open list took it.
    public static bool IsPressedThisFrame(Key key) => pressedFrames.TryGetValue(key, out long frame) && frame == Loop.Frame;

    public static bool IsAnyPressedThisFrame => pressedFrames.ContainsValue(Loop.Frame);

    internal static bool Shift => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    /// Whether the modifier key for shortcuts is down. AltGr, which many layouts report as Control and Alt, doesn't count.
    public static bool Command => OperatingSystem.IsMacOS()
        ? IsDown(Key.LeftCommand) || IsDown(Key.RightCommand)
        : (IsDown(Key.LeftControl) || IsDown(Key.RightControl)) && !IsDown(Key.RightAlt);

    /// The key that makes the caret go by words.
    internal static bool IsWordModifierDown => OperatingSystem.IsMacOS() ? IsDown(Key.LeftAlt) || IsDown(Key.RightAlt) : Command;

    /// A key that goes down, or repeats while it is held.
    public static void Press(Key key)
    {
        bool repeats = !held.Add(key);
        bool taken = false;
        if (TextField.Focused is { } field) Guard.Call(field, _ => taken = field.Take(key));
        else if (key == Key.Escape && DropDown.Opened is { } menu)
        {
            menu.Close();
            return;
        }
        if (taken) return;
        // The key counts for the whole next frame, since the current one may be half over.
        if (!repeats) pressedFrames[key] = Loop.Frame + 1;
    }

    public static void Release(Key key) => held.Remove(key);

    public static void Type(string text)
    {
        if (TextField.Focused is { } field) Guard.Call(field, _ => field.Type(text));
    }

    internal static void Reset()
    {
        held.Clear();
        pressedFrames.Clear();
    }
}
