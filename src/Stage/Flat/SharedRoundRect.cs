using SkiaSharp;

namespace Stage;

/// Sets up one shared rounded rectangle, which is valid until the next call.
static class SharedRoundRect
{
    static readonly SKRoundRect shared = new();
    static readonly SKPoint[] radii = new SKPoint[4];

    /// No radius is larger than half the width, so that large ones make an arch; those that still don't fit are made smaller together.
    public static SKRoundRect Of(SKRect area, Corners radius, float grownBy = 0)
    {
        float most = area.Width / 2;
        radii[0] = At(radius.TopLeft);
        radii[1] = At(radius.TopRight);
        radii[2] = At(radius.BottomRight);
        radii[3] = At(radius.BottomLeft);
        shared.SetRectRadii(area, radii);
        return shared;

        SKPoint At(float r)
        {
            r = r <= 0 ? 0 : Math.Max(0, Math.Min(r + grownBy, most));
            return new(r, r);
        }
    }

    /// The largest corner radius that is left after the radii are limited to the area. An arch that is lower than wide still has round sides of half its width.
    public static float GetLargestRadius(SKRect area, Corners radius)
    {
        float most = area.Width / 2;
        float left = Math.Min(radius.TopLeft, most) + Math.Min(radius.BottomLeft, most);
        float right = Math.Min(radius.TopRight, most) + Math.Min(radius.BottomRight, most);
        return Math.Min(radius.Largest, most) * Math.Min(1, area.Height / Math.Max(Math.Max(left, right), 1));
    }
}
