using SkiaSharp;

namespace Stage;

/// Clips everything below its object to its rectangle.
[KeptInCopies]
public sealed class Mask : Component
{
    Corners radius;
    Edges softness, clipMargin;

    public Corners Radius { get => radius; set { radius = value; Object?.Changed(); } }

    /// How far from each side the contents fade in.
    public Edges Softness { get => softness; set { softness = value; Object?.Changed(); } }

    /// How far beyond each side the contents still show, for cards with shadows; less than 0 where something else covers them.
    public Edges ClipMargin { get => clipMargin; set { clipMargin = value; Object?.Changed(); } }

    internal SKRect AddClipMargin(SKRect area) =>
        new(area.Left - clipMargin.Left, area.Top - clipMargin.Top, area.Right + clipMargin.Right, area.Bottom + clipMargin.Bottom);

    internal int Begin(SKCanvas canvas, SKRect area)
    {
        int saved = canvas.Save();
        // Clips at whole pixels: an anti-aliased edge would slow down everything that is drawn inside, and nobody sees the difference.
        if (radius == default) canvas.ClipRect(area);
        else if (radius is { BottomLeft: 0, BottomRight: 0 } && radius.TopLeft == radius.TopRight)
        {
            // Skia leaks a line of pixels beside a clip with different corners. So the clip gets equal corners and extends beyond the bottom, where a rectangle
            // cuts it off.
            canvas.ClipRect(new(area.Left - 1, area.Top - 1, area.Right + 1, area.Bottom));
            canvas.ClipRoundRect(SharedRoundRect.Of(area with { Bottom = area.Bottom + radius.TopLeft }, new(radius.TopLeft)), antialias: true);
        }
        else canvas.ClipRoundRect(SharedRoundRect.Of(area, radius), antialias: true);
        if (softness != default) canvas.SaveLayer(area, null);
        return saved;
    }

    internal void End(SKCanvas canvas, SKRect area)
    {
        Fade(canvas, area with { Right = area.Left + softness.Left }, new(1, 0));
        Fade(canvas, area with { Left = area.Right - softness.Right }, new(-1, 0));
        Fade(canvas, area with { Bottom = area.Top + softness.Top }, new(0, 1));
        Fade(canvas, area with { Top = area.Bottom - softness.Bottom }, new(0, -1));
    }

    /// Fades the contents in along the strip, in the given direction.
    static void Fade(SKCanvas canvas, SKRect strip, SKPoint towards)
    {
        if (strip.Width <= 0 || strip.Height <= 0) return;
        var half = new SKPoint(towards.X * strip.Width / 2, towards.Y * strip.Height / 2);
        var middle = new SKPoint(strip.MidX, strip.MidY);
        using var shader = SKShader.CreateLinearGradient(middle - half, middle + half, [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        // The strip extends beyond the clip, whose edge could otherwise leave a line that doesn't fade.
        strip.Inflate(2, 2);
        canvas.DrawRect(strip, paint);
    }
}
