using System.Numerics;
using SkiaSharp;

namespace Stage;

/// Draws blurred rounded rectangles, such as shadows, from a cache of masks, because blurring is slow. Each mask is rendered once, at a lower resolution the
/// softer it is, and then stretched from its middle and coloured.
static class Blurred
{
    const int MaxCachedMasks = 256;

    /// Cache key of a mask. Hole is set for inner shadows: the offset of the hole whose rim casts the shadow.
    record struct Kind(Corners Radius, float Softness, int Width, int Height, Vector2? Hole);

    static readonly Dictionary<Kind, SKImage> maskCache = [];

    /// How far the blur reaches beyond the area.
    public static float Reach(float softness) => RoundUp(softness * 1.5f, MaskPixelSize(softness));

    /// Size of the mask's pixels in canvas units. Soft blurs use larger pixels, but still at least eight across the blur.
    static int MaskPixelSize(float softness) => 1 << BitOperations.Log2((uint)softness / 8);

    static int RoundUp(float length, int grain) => (int)MathF.Ceiling(length / grain) * grain;

    public static void Draw(SKCanvas canvas, SKRect area, Corners radius, float softness, SKPaint paint)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        if (softness < 1)
        {
            canvas.DrawRoundRect(SharedRoundRect.Of(area, radius), paint);
            return;
        }
        float reach = Reach(softness);
        int grain = MaskPixelSize(softness);
        var image = Find(area, radius, softness, reach, grain, null);
        area.Inflate(reach, reach);
        canvas.Save();
        canvas.Scale(grain);
        Stretch(canvas, new(area.Left / grain, area.Top / grain, area.Right / grain, area.Bottom / grain), image, paint);
        canvas.Restore();
    }

    /// Draws an inner shadow: the blurred edge of everything around the area.
    public static void DrawInnerShadow(SKCanvas canvas, SKRect area, Corners radius, Vector2 offset, float softness, SKPaint paint)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        float reach = Reach(softness) + MathF.Max(MathF.Abs(offset.X), MathF.Abs(offset.Y));
        Stretch(canvas, area, Find(area, radius, softness, reach, 1, offset), paint);
    }

    static SKImage Find(SKRect area, Corners radius, float softness, float reach, int grain, Vector2? hole)
    {
        // Large rectangles share one mask: their edges look the same, and only the middle is stretched.
        float needed = MathF.Ceiling(SharedRoundRect.GetLargestRadius(area, radius) + reach) * 2 + 1;
        var kind = new Kind(radius, softness, RoundUp(Math.Min(area.Width, needed), grain), RoundUp(Math.Min(area.Height, needed), grain), hole);
        if (maskCache.TryGetValue(kind, out var image)) return image;
        if (maskCache.Count >= MaxCachedMasks) maskCache.Clear();
        return maskCache[kind] = hole is null ? Blur(kind, (int)reach, grain) : RenderInnerShadow(kind);
    }

    static void Stretch(SKCanvas canvas, SKRect area, SKImage image, SKPaint paint)
    {
        var middle = SKRectI.Create(image.Width / 2, image.Height / 2, 1, 1);
        canvas.DrawImageNinePatch(image, middle, area, SKFilterMode.Linear, paint);
    }

    static SKImage Blur(Kind kind, int reach, int grain)
    {
        int width = kind.Width + reach * 2, height = kind.Height + reach * 2;
        return Draw(width / grain, height / grain, kind.Softness, (canvas, paint) =>
        {
            canvas.Scale(1f / grain);
            canvas.DrawRoundRect(SharedRoundRect.Of(SKRect.Create(reach, reach, kind.Width, kind.Height), kind.Radius), paint);
        });
    }

    static SKImage RenderInnerShadow(Kind kind) => Draw(kind.Width, kind.Height, kind.Softness, (canvas, paint) =>
    {
        var area = new SKRect(0, 0, kind.Width, kind.Height);
        canvas.ClipRoundRect(SharedRoundRect.Of(area, kind.Radius), antialias: true);
        var around = area;
        around.Inflate(kind.Softness * 4, kind.Softness * 4);
        area.Offset(kind.Hole!.Value.X, -kind.Hole.Value.Y);
        using var rim = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        rim.AddRect(around);
        rim.AddRoundRect(SharedRoundRect.Of(area, kind.Radius));
        using var path = rim.Detach();
        canvas.DrawPath(path, paint);
    });

    /// Renders an alpha mask; the paint that draws it later supplies the colour.
    static SKImage Draw(int width, int height, float softness, Action<SKCanvas, SKPaint> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur };
        draw(surface.Canvas, paint);
        return surface.Snapshot();
    }
}
