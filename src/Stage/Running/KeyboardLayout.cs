using System.Runtime.InteropServices;

namespace Stage;

/// Translates keys to the player's keyboard layout, since the window reports them by their position on a US keyboard.
static class KeyboardLayout
{
    // Scancodes of the first key in each row of letters; X11 keycodes are 8 higher. Punctuation keys are included, as some layouts have letters there.
    const int X11KeycodeOffset = 8, CoreKeyboard = 0x100;
    const uint ScancodeToVirtualKey = 1;
    static readonly (string Keys, int Scancode)[] rows = [("QWERTYUIOP[]", 0x10), ("ASDFGHJKL;'", 0x1E), ("ZXCVBNM,./", 0x2C)];

    static readonly Lazy<nint> display = new(static () => XOpenDisplay(0));

    /// Returns the key unchanged where the player's layout has no Latin letter.
    public static Key Translate(Key key)
    {
        var (keys, first) = Array.Find(rows, row => row.Keys.Contains((char)key));
        if (keys is null) return key;
        int letter = Read(first + keys.IndexOf((char)key));
        return letter is >= 'a' and <= 'z' ? (Key)(letter - 'a' + 'A') : letter is >= 'A' and <= 'Z' ? (Key)letter : key;
    }

    static int Read(int scancode)
    {
        if (OperatingSystem.IsWindows()) return (int)MapVirtualKeyW((uint)scancode, ScancodeToVirtualKey);
        if (!OperatingSystem.IsLinux() || display.Value == 0) return 0;
        // XkbGetState also notices when the player switches to another layout.
        XkbGetState(display.Value, CoreKeyboard, out var state);
        return (int)XkbKeycodeToKeysym(display.Value, (byte)(scancode + X11KeycodeOffset), state.Group, 0);
    }

    /// Declares only the field that is read here. The size leaves room for the rest, which X writes.
    [StructLayout(LayoutKind.Sequential, Size = 32)]
    struct KeyboardState { public byte Group; }

    [DllImport("user32")] static extern uint MapVirtualKeyW(uint code, uint kind);
    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern int XkbGetState(nint display, uint device, out KeyboardState state);
    [DllImport("libX11.so.6")] static extern nuint XkbKeycodeToKeysym(nint display, byte keycode, int group, int level);
}
