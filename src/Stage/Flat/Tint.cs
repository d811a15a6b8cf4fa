using SkiaSharp;

namespace Stage;

/// Keeps the filter that colours a picture, and makes a new one only when the colour changes.
struct Tint(SKBlendMode mode)
{
    Color made = Color.White;
    SKColorFilter? filter;

    /// Null when the picture stays as it is.
    public SKColorFilter? For(Color color)
    {
        color = color.WithAlpha(1);
        if (color == made) return filter;
        made = color;
        filter = color == Color.White && mode == SKBlendMode.Modulate ? null : SKColorFilter.CreateBlendMode(color, mode);
        return filter;
    }
}
