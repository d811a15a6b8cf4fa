using SkiaSharp;

namespace Stage;

/// Caches what a blurred image showed a moment ago, so that the blur isn't computed in every frame.
sealed class BlurSnapshot(BlurSnapshot.View view, SKImage image) : CachedBlur, IDisposable
{
    public readonly record struct View(SKRectI Area, Color Color, float Blur);

    /// Largest distance in pixels over which blurred images have looked around themselves since the last reset. Strips that are drawn in parallel overlap by
    /// this much.
    public static float MaxBlurReach { get; set; }

    /// Draws the cached picture while it is fresh; otherwise draws anew and caches the result.
    public static void Draw(ref BlurSnapshot? snapshot, SKCanvas canvas, View view, Action draw)
    {
        if (snapshot is not null && snapshot.IsFresh(view))
        {
            snapshot.Draw(canvas);
            return;
        }
        draw();
        // A recording has no pixels that could be cached.
        if (canvas.Surface is not { } surface) return;
        snapshot?.Dispose();
        snapshot = Take(surface, view);
    }

    static BlurSnapshot? Take(SKSurface surface, View view) => surface.Snapshot(view.Area) is { } image ? new(view, image) : null;

    public bool IsFresh(View seen) => seen == view && !HasExpired;

    public void Dispose() => image.Dispose();

    void Draw(SKCanvas canvas)
    {
        canvas.ResetMatrix();
        canvas.DrawImage(image, view.Area.Left, view.Area.Top, SKSamplingOptions.Default);
    }
}
