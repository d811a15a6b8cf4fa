namespace Hollyrest;

public static partial class GameConstants
{
    /// Colours that code chooses between; templates name those of the style sheet.
    public static class Colors
    {
        public static readonly Color TextDefaultDarkBlue = Color.Parse("#4E5772");
        public static readonly Color DisabledGrey = Color.Parse("#ACB2C3");
        public static readonly Color EnabledGreen = Color.Parse("#50AF8F");
        public static readonly Color DarkIconBlue = Color.Parse("#7A84A0");
        public static readonly Color TooBigOrange = Color.Parse("#EA995D");
        public static readonly Color SaleBundleRed = Color.Parse("#D86F6F");

        /// In texts.
        public const string HyperlinkBlue = "#3679D9";

        /// For tags in texts: six digits without a #.
        public static string ToHex(Color color) => ((SkiaSharp.SKColor)color).ToString()[3..].ToUpperInvariant();
    }
}
