using SkiaSharp;

namespace Stage;

/// Keeps the filter that colours a picture, and makes a new one only when the colours change.
struct Tint
{
    const float Red = 0.213f, Green = 0.715f, Blue = 0.072f;

    (Color Color, float Saturation) made = (Color.White, 1);
    SKColorFilter? filter;

    public Tint() { }

    /// Returns a filter that desaturates the picture and multiplies it by the colour; null if it changes nothing.
    public SKColorFilter? For(Color color, float saturation = 1)
    {
        var wanted = (color.WithAlpha(1), saturation);
        if (wanted == made) return filter;
        made = wanted;
        if (wanted == (Color.White, 1)) return filter = null;
        float s = saturation, grey = 1 - s;
        return filter = SKColorFilter.CreateColorMatrix(
        [
            color.R * (grey * Red + s), color.R * grey * Green, color.R * grey * Blue, 0, 0,
            color.G * grey * Red, color.G * (grey * Green + s), color.G * grey * Blue, 0, 0,
            color.B * grey * Red, color.B * grey * Green, color.B * (grey * Blue + s), 0, 0,
            0, 0, 0, 1, 0,
        ]);
    }
}
