using System.Runtime.InteropServices;

namespace Stage;

/// The window names keys after their places on an American keyboard. This tells which letter the player's own has there.
static class KeyboardLayout
{
    // How the keyboard numbers its rows; X counts from 8. Some layouts have letters where others have signs.
    const int FirstOfX = 8, CoreKeyboard = 0x100;
    const uint FromScancode = 1;
    static readonly (string Keys, int Scancode)[] rows = [("QWERTYUIOP[]", 0x10), ("ASDFGHJKL;'", 0x1E), ("ZXCVBNM,./", 0x2C)];

    static readonly Lazy<nint> display = new(static () => XOpenDisplay(0));

    /// Where the player's keyboard has no Latin letter, the key keeps its name.
    public static Key Translate(Key key)
    {
        var (keys, first) = Array.Find(rows, row => row.Keys.Contains((char)key));
        if (keys is null) return key;
        int letter = Read(first + keys.IndexOf((char)key));
        return letter is >= 'a' and <= 'z' ? (Key)(letter - 'a' + 'A') : letter is >= 'A' and <= 'Z' ? (Key)letter : key;
    }

    static int Read(int scancode)
    {
        if (OperatingSystem.IsWindows()) return (int)MapVirtualKeyW((uint)scancode, FromScancode);
        if (!OperatingSystem.IsLinux() || display.Value == 0) return 0;
        // This also hears that the player has chosen another layout.
        XkbGetState(display.Value, CoreKeyboard, out var state);
        return (int)XkbKeycodeToKeysym(display.Value, (byte)(scancode + FirstOfX), state.Group, 0);
    }

    /// Only what is read here; the system writes more.
    [StructLayout(LayoutKind.Sequential, Size = 32)]
    struct KeyboardState { public byte Group; }

    [DllImport("user32")] static extern uint MapVirtualKeyW(uint code, uint kind);
    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern int XkbGetState(nint display, uint device, out KeyboardState state);
    [DllImport("libX11.so.6")] static extern nuint XkbKeycodeToKeysym(nint display, byte keycode, int group, int level);
}
