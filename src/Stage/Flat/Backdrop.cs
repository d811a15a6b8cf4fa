using SkiaSharp;

namespace Stage;

/// Caches what lies behind a blurred image that covers the window, such as the one behind a popup. The blur is computed at a third of the size, which looks the
/// same and is much faster.
sealed class Backdrop(SKImage window) : CachedBlur, IDisposable
{
    const int Downscale = 3;

    readonly SKImage small = Draw(window.Width / Downscale, window.Height / Downscale, (canvas, area) => canvas.DrawImage(window, area, SmoothSampling));

    SKImage? blurred;
    float blur;

    public bool IsFresh => (window.Width, window.Height) == (Machine.ScreenWidth, Machine.ScreenHeight) && !HasExpired;

    static SKSamplingOptions SmoothSampling => new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// Draws the blurred backdrop, with the blur's standard deviation in pixels. While the cover is fading in or out, the sharp picture shows through.
    public void Draw(SKCanvas canvas, float deviation, SKPaint glass)
    {
        canvas.ResetMatrix();
        if (glass.Color.Alpha < byte.MaxValue) canvas.DrawImage(window, 0, 0, SKSamplingOptions.Default);
        canvas.DrawImage(Blurred(deviation / Downscale), new SKRect(0, 0, window.Width, window.Height), new SKSamplingOptions(SKFilterMode.Linear), glass);
    }

    SKImage Blurred(float deviation)
    {
        if (blurred is not null && blur == deviation) return blurred;
        blurred?.Dispose();
        blur = deviation;
        return blurred = Draw(small.Width, small.Height, (canvas, area) =>
        {
            canvas.DrawImage(small, 0, 0, SKSamplingOptions.Default);
            using var filter = SKImageFilter.CreateBlur(deviation, deviation, SKShaderTileMode.Clamp);
            canvas.SaveLayer(new SKCanvasSaveLayerRec { Bounds = area, Backdrop = filter });
            canvas.Restore();
        });
    }

    static SKImage Draw(int width, int height, Action<SKCanvas, SKRect> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, width), Math.Max(1, height)));
        draw(surface.Canvas, new(0, 0, Math.Max(1, width), Math.Max(1, height)));
        return surface.Snapshot();
    }

    public void Dispose()
    {
        window.Dispose();
        small.Dispose();
        blurred?.Dispose();
    }
}
