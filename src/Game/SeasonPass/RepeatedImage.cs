using SkiaSharp;

namespace Hollyrest;

/// An image as wide as its rectangle, repeated vertically to fill it.
public class RepeatedImage : Image
{
    protected override void DrawWhole(SKCanvas canvas, SKRect area)
    {
        if (Picture is not { Width: > 0, Height: > 0 } picture) return;
        int saved = canvas.Save();
        canvas.ClipRect(area);
        float height = area.Width * picture.Height / picture.Width;
        for (float top = area.Top; top < area.Bottom; top += height) base.DrawWhole(canvas, SKRect.Create(area.Left, top, area.Width, height));
        canvas.RestoreToCount(saved);
    }
}
