using SkiaSharp;

namespace Stage;

/// Blurred shadows of rounded rectangles. Blurring is slow: each kind is drawn once, in white, and then stretched by its middle and coloured.
static class Shadows
{
    const int Most = 256;

    record struct Kind(Corners Radius, float Softness, int Width, int Height);

    static readonly Dictionary<Kind, SKImage> drawn = [];

    /// How far the shadow reaches beyond its area.
    public static float Reach(float softness) => MathF.Ceiling(softness * 1.5f);

    public static void Draw(SKCanvas canvas, SKRect area, Corners radius, float softness, SKPaint paint)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        if (softness < 1)
        {
            canvas.DrawRoundRect(Rounded.Of(area, radius), paint);
            return;
        }
        float reach = Reach(softness);
        // The edges of a wide shadow all look the same, whatever lies between them.
        float corner = Math.Min(radius.Largest, Math.Min(area.Width, area.Height) / 2);
        int needed = (int)MathF.Ceiling(corner + reach) * 2 + 1;
        var kind = new Kind(radius, softness, Math.Min((int)MathF.Ceiling(area.Width), needed), Math.Min((int)MathF.Ceiling(area.Height), needed));
        if (!drawn.TryGetValue(kind, out var image))
        {
            if (drawn.Count >= Most) drawn.Clear();
            drawn[kind] = image = Blur(kind, reach);
        }
        area.Inflate(reach, reach);
        var middle = SKRectI.Create(image.Width / 2, image.Height / 2, 1, 1);
        canvas.DrawImageNinePatch(image, middle, area, SKFilterMode.Linear, paint);
    }

    static SKImage Blur(Kind kind, float reach)
    {
        var info = new SKImageInfo(kind.Width + (int)reach * 2, kind.Height + (int)reach * 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, kind.Softness / 2);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = blur };
        surface.Canvas.DrawRoundRect(Rounded.Of(SKRect.Create(reach, reach, kind.Width, kind.Height), kind.Radius), paint);
        return surface.Snapshot();
    }
}
