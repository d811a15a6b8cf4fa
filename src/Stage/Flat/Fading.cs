using SkiaSharp;

namespace Stage;

/// Smooth falloff for lights: a gradient of only two colours would show where it begins and ends.
static class Fading
{
    const int Steps = 12;

    static readonly float[] places = [.. Enumerable.Range(0, Steps + 1).Select(static i => (float)i / Steps)];

    /// Radial gradient within a circle of radius 1. It has the full colour up to the core, a share of the radius, and fades to transparent at the edge.
    public static SKShader CreateRadialShader(Color color, float core)
    {
        SKColor[] colors = [.. places.Select(place => (SKColor)color.WithAlpha(color.A * (1 - Ease((place - core) / (1 - core)))))];
        return SKShader.CreateRadialGradient(default, 1, colors, places, SKShaderTileMode.Clamp);
    }

    /// Smoothstep: eases in and out between 0 and 1.
    public static float Ease(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
