using Raylib_cs;

namespace Stage;

/// The system's clipboard; without a window the game's own.
public static class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => Raylib.IsWindowReady() ? Raylib.GetClipboardText_() ?? "" : own;
        set
        {
            if (Raylib.IsWindowReady()) Raylib.SetClipboardText(value);
            else own = value;
        }
    }
}
