using System.Globalization;

namespace Hollyrest;

/// Shows the version and the time of the game's start in a corner, so that they are on the screenshots that testers take.
public class DebugVersionUIHandler : DebugOverlay
{
    readonly string finalText = SetString(Product.Version, DateTime.Now.ToString("dd/MM/yy - HH:mm", CultureInfo.InvariantCulture));

    protected override string Title => "Version";

    protected override string Describe() => finalText;

    protected override void Place(Label label) => (label.Align, label.Color, label.Size, label.Bold) = (Alignment.BottomLeft, new Color(1, 0, 0), 20, true);

    static string SetString(string version, string date) => $"Date: {date} - Version: {version}";
}
