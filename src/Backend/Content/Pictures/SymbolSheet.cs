namespace Hollyrest.Backend.Content;

/// Draws a sprite sheet that replaces the icons inside texts. The number of an icon gives its cell, counted row by row.
static class SymbolSheet
{
    const int Square = 64, Columns = 8, Rows = 6;

    static readonly (int Number, string Icon, string Colors)[] symbols =
    [
        (0, "DiamondStone", "#B9A2F0 #7552C8"),
        (1, "Flower", "#FFD978 #E09A1F"),
        (2, "Sprout", "#9ADB72 #3F8E30"),
        (3, "Star", "#FFD978 #E09A1F"),
        (4, "Water", "#7CC4EA #2F6FA8"),
        (5, "Image", "#9ADB72 #3F8E30"),
        (7, "WateringCan", "#7CC4EA #2F6FA8"),
        (8, "Google", "#B4BDC9 #5C6E7C"),
        (9, "PackageVariantClosed", "#F7A9B7 #D95070"),
        (14, "PineTree", "#7FBF8E #2F6F3F"),
        (27, "Trophy", "#FFD978 #E09A1F"),
        (32, "ClockOutline", "#B4BDC9 #4E5772"),
        (40, "ContentCut", "#9ADB72 #3F8E30"),
        (41, "Mushroom", "#F7B26A #B8482A"),
        (42, "Anchor", "#7CC4EA #2F6FA8"),
    ];

    public static byte[] Draw() => Png.Draw(Columns * Square, Rows * Square, static canvas =>
    {
        foreach (var (number, icon, colors) in symbols)
        {
            canvas.ResetMatrix();
            canvas.Translate(number % Columns * Square, number / Columns * Square);
            TokenPicture.Draw(canvas, icon, colors, Square);
        }
    });
}
