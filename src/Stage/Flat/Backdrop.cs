using SkiaSharp;

namespace Stage;

/// What lay behind a glass that covers the window, a moment ago. Blurred it is kept small: nobody sees that, and it takes a fraction of the time.
sealed class Backdrop(SKImage window) : IDisposable
{
    /// In seconds. A frame counts as a tenth at most: however slowly they come, it serves for some.
    const double Lasts = 0.8;

    const int Smaller = 3;

    readonly double until = Loop.UnscaledNow + Lasts;
    readonly (int, int) changes = Changes;
    readonly SKImage small = Draw(window.Width / Smaller, window.Height / Smaller, (canvas, area) => canvas.DrawImage(window, area, Smooth));

    SKImage? blurred;
    float blur;

    public bool IsFresh => (window.Width, window.Height) == (Machine.ScreenWidth, Machine.ScreenHeight) && Loop.UnscaledNow < until;

    /// Whether anything has changed since, behind the glass or before it.
    public bool IsOutdated => changes != Changes;

    static (int, int) Changes => (Canvas.Changes, StillLife.Number);
    static SKSamplingOptions Smooth => new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// Through a glass that blurs over so many pixels and paints with this. One that is still coming lets through what is sharp, too.
    public void Draw(SKCanvas canvas, float deviation, SKPaint glass)
    {
        canvas.ResetMatrix();
        if (glass.Color.Alpha < byte.MaxValue) canvas.DrawImage(window, 0, 0, SKSamplingOptions.Default);
        canvas.DrawImage(Blurred(deviation / Smaller), new SKRect(0, 0, window.Width, window.Height), new SKSamplingOptions(SKFilterMode.Linear), glass);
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
