using System.Numerics;

namespace Hollyrest;

/// Text, target and behaviour of a tooltip.
public sealed class TooltipData
{
    public string Title { get; set; } = "";

    /// May contain placeholders, which Format fills.
    public string Text { get; set; } = "";
    public IReadOnlyDictionary<string, string?>? Format { get; set; }

    /// Empty for a tooltip without a button.
    public string ButtonText { get; set; } = "";

    public UITarget? UiTarget { get; set; }

    /// Keeps pointing at the target while that moves.
    public bool Follow { get; set; }

    /// Hides the tooltip while a tutorial is running, which has tooltips of its own.
    public bool ShouldHideDuringTutorial { get; set; }

    /// Destroys the tooltip when it closes, for one that was created for a single use.
    public bool DestroyInClose { get; set; }

    // ---- overrides of the template; zero keeps its value ----

    public Vector2 Size { get; set; }
    public float TextFontSize { get; set; }
    public float PointerScale { get; set; }

    /// Height in the window, from -1 (bottom) to 1 (top). The tooltip is placed below a target that is higher than this, and above any other; null picks the
    /// side with more room.
    public float? Flip { get; set; }

    /// Name of a UITarget within whose rectangle the tooltip has to stay.
    public string Bounds { get; set; } = "";
}
