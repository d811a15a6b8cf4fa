using SkiaSharp;
using Stage;

/// Pictures of something that moves, side by side in one file in artifacts/rewards beside the test program: for looking through.
static class Film
{
    const int Columns = 10, Rows = 4, Width = 187, Height = 406;

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "rewards");

    /// Forty of them, with whatever passes between two.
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
