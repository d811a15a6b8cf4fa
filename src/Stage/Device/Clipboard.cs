using Raylib_cs;

namespace Stage;

/// The system's clipboard. Without a window that is seen, the game's own: a hidden one answers nobody who wants to paste, and would keep him waiting for ever.
public static class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => Window.IsShown ? Raylib.GetClipboardText_() ?? "" : own;
        set
        {
            if (Window.IsShown) Raylib.SetClipboardText(value);
            else own = value;
        }
    }
}
