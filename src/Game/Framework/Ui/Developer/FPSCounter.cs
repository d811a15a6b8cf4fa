using System.Globalization;

namespace Hollyrest;

/// Overlay with the frame rate, calculated from the last frame alone.
public class FPSCounter : DebugOverlay
{
    protected override string Title => "FPS";

    protected override string Describe() => Loop.UnscaledDelta > 0 ? (1 / Loop.UnscaledDelta).ToString("0.0", CultureInfo.InvariantCulture) : "";

    protected override void Place(Label label) => (label.Align, label.Color) = (Alignment.BottomRight, Color.Black);
}
