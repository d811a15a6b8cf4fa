using SkiaSharp;

namespace Stage;

/// Light that fades evenly: a gradient of two colours would show where it begins and ends.
static class Fading
{
    const int Steps = 12;

    static readonly float[] places = [.. Enumerable.Range(0, Steps + 1).Select(static i => (float)i / Steps)];

    /// Within a circle of radius 1, whole up to the core.
    public static SKShader Outwards(Color color, float core)
    {
        SKColor[] colors = [.. places.Select(place => (SKColor)color.WithAlpha(color.A * (1 - Ease((place - core) / (1 - core)))))];
        return SKShader.CreateRadialGradient(default, 1, colors, places, SKShaderTileMode.Clamp);
    }

    /// Slow at both ends.
    public static float Ease(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
