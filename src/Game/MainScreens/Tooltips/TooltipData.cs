namespace Hollyrest;

/// What a tooltip says, and of what.
public sealed class TooltipData
{
    public string Title { get; set; } = "";
    public string Text { get; set; } = "";

    /// It stands beside this one.
    public UITarget? UiTarget { get; set; }

    /// One that was made for a moment goes with it.
    public bool DestroyInClose { get; set; }
}
