using SkiaSharp;

namespace Stage;

/// Reuses one paint of each kind per thread, so that drawing allocates nothing. A paint is valid until the next call of the same method.
public static class Paints
{
    [ThreadStatic] static SKPaint? fill, line, picture;

    [ThreadStatic] static float? opacity;

    /// Opacity of the group that is being drawn, where it fades without a layer.
    internal static float Opacity
    {
        get => opacity ?? 1;
        set => opacity = value;
    }

    static SKColor ApplyOpacity(Color color) => color with { A = color.A * Opacity };

    public static SKPaint Fill(Color color, SKShader? shader = null)
    {
        fill ??= new();
        fill.IsAntialias = true;
        fill.Shader = shader;
        // Without dithering, soft gradients show banding.
        fill.IsDither = shader is not null;
        // A shader brings its own colours and takes only the alpha.
        fill.Color = ApplyOpacity(color);
        return fill;
    }

    public static SKPaint Line(Color color, float width, SKStrokeCap cap = SKStrokeCap.Butt, SKShader? shader = null)
    {
        line ??= new();
        line.IsAntialias = true;
        line.Shader = shader;
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = width;
        line.StrokeCap = cap;
        line.Color = ApplyOpacity(color);
        return line;
    }

    internal static SKPaint Picture(Color color, SKColorFilter? tint, SKImageFilter? blur = null)
    {
        picture ??= new();
        picture.IsAntialias = true;
        picture.ImageFilter = blur;
        picture.ColorFilter = tint;
        picture.Color = ApplyOpacity(Color.White with { A = color.A });
        return picture;
    }
}
