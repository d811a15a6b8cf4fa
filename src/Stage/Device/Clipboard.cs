using Raylib_cs;

namespace Stage;

/// The system's clipboard, or a private one while no window is shown: a hidden window doesn't answer paste requests, so other programs would wait for ever.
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
