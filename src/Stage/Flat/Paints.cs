using SkiaSharp;

namespace Stage;

/// Paints that are set up anew for each use, so that drawing allocates nothing.
static class Paints
{
    static readonly SKPaint fill = new(), line = new(), picture = new();

    public static SKPaint Fill(Color color, SKShader? shader = null)
    {
        fill.IsAntialias = true;
        fill.Shader = shader;
        // A shader brings its own colours and takes only the alpha.
        fill.Color = color;
        return fill;
    }

    public static SKPaint Line(Color color, float width, SKStrokeCap cap = SKStrokeCap.Butt)
    {
        line.IsAntialias = true;
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = width;
        line.StrokeCap = cap;
        line.Color = color;
        return line;
    }

    /// For pictures; a tint multiplies their colours.
    public static SKPaint Picture(Color color, SKColorFilter? tint)
    {
        picture.IsAntialias = true;
        picture.ColorFilter = tint;
        picture.Color = SKColors.White.WithAlpha(((SKColor)color).Alpha);
        return picture;
    }
}
