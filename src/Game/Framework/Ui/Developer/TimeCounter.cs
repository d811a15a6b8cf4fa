namespace Hollyrest;

/// Overlay with the test offsets of the game's and the server's clock.
public class TimeCounter : DebugOverlay
{
    const float RightMargin = 70;

    protected override string Title => "Time";

    protected override string Describe() =>
        $"Client Offset: {Time.FormatOffet(Time.Offset)} | <color=#00ad02>Server Offset:</color> {Time.FormatOffet(Time.ServerOverrideOffset)}";

    protected override void Place(Label label)
    {
        (label.Align, label.Color, label.Size) = (Alignment.TopRight, new Color(0, 1, 0), 24);
        label.Rectangle.AnchoredPosition = new(-RightMargin, -Device.GetHeaderShift());
    }
}
