using System.Numerics;

namespace Hollyrest;

/// What a tooltip says, and of what.
public sealed class TooltipData
{
    public string Title { get; set; } = "";

    /// May have places for the values of Format.
    public string Text { get; set; } = "";
    public IReadOnlyDictionary<string, string?>? Format { get; set; }

    /// Without one, it has no button.
    public string ButtonText { get; set; } = "";

    /// It stands beside this one.
    public UITarget? UiTarget { get; set; }

    /// Goes on pointing at it while it moves.
    public bool Follow { get; set; }

    /// Steps aside while a lesson leads the player, which has bubbles of its own.
    public bool Yields { get; set; }

    /// One that was made for a moment goes with it.
    public bool DestroyInClose { get; set; }

    // ---- how it differs from its template; nothing is zero ----

    public Vector2 Size { get; set; }
    public float TextFontSize { get; set; }
    public float PointerScale { get; set; }

    /// It hangs below what is higher than this, and stands above everything else: from -1, the window's lower edge, to 1.
    /// Without it, it goes where there is more room.
    public float? Flip { get; set; }

    /// The name of something that it doesn't leave.
    public string Bounds { get; set; } = "";
}
