using SkiaSharp;

namespace Stage;

/// What lay behind a glass a moment ago, as the glass showed it.
sealed class Glance(Glance.View view, SKImage image) : IDisposable
{
    /// In seconds. A frame counts as a tenth at most: however slowly they come, it serves for some.
    const double Lasts = 0.8;

    readonly double until = Loop.UnscaledNow + Lasts;
    readonly (int, int) changes = Changes;

    public readonly record struct View(SKRectI Area, Color Color, float Blur);

    /// How many pixels the glasses that were drawn so far look around themselves, at the most.
    public static float Reach { get; set; }

    /// Draws the glance while it is fresh, and takes another when it isn't.
    public static void Draw(ref Glance? glance, SKCanvas canvas, View view, Action draw)
    {
        if (glance is not null && glance.IsFresh(view))
        {
            glance.Draw(canvas);
            return;
        }
        draw();
        // On a recording there is nothing to see yet: who plays it can take one.
        if (canvas.Surface is not { } surface) return;
        glance?.Dispose();
        glance = Take(surface, view);
    }

    static Glance? Take(SKSurface surface, View view) => surface.Snapshot(view.Area) is { } image ? new(view, image) : null;

    public bool IsFresh(View seen) => seen == view && Loop.UnscaledNow < until;

    /// Whether anything has changed since, behind the glass or before it.
    public bool IsOutdated => changes != Changes;

    static (int, int) Changes => (Canvas.Changes, StillLife.Number);

    public void Dispose() => image.Dispose();

    void Draw(SKCanvas canvas)
    {
        canvas.ResetMatrix();
        canvas.DrawImage(image, view.Area.Left, view.Area.Top, SKSamplingOptions.Default);
    }
}
