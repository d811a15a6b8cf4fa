using SkiaSharp;
using Stage;

/// Draws frames of an animation side by side into one PNG file in artifacts/rewards beside the test program, to be checked by eye.
static class AnimationSheet
{
    const int Columns = 10, Rows = 4, Width = 187, Height = 406;

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "rewards");

    /// Draws forty frames and calls the action after each.
    public static void Take(Canvas canvas, string name, Action pass)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Width, Rows * Height));
        for (int i = 0; i < Columns * Rows; i++)
        {
            using var picture = canvas.ToImage(Width, Height, Color.White);
            surface.Canvas.DrawImage(picture, i % Columns * Width, i / Columns * Height, SKSamplingOptions.Default);
            pass();
        }
        Directory.CreateDirectory(folder);
        using var all = surface.Snapshot();
        using var png = all.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), png.ToArray());
    }
}
