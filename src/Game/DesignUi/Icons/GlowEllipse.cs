using SkiaSharp;

namespace Hollyrest;

/// Glowing ellipse around the foot of an item. Its far side can fade, where the item would hide it.
[Kept]
public sealed class GlowEllipse : Graphic
{
    const float Thickness = 7, Glow = 20, GlowAlpha = 0.35f;

    float farSide;

    /// Opacity of the far side, from 0 to 1.
    public float FarSide { get => farSide; set => Set(ref farSide, value); }

    public override SKRect Extent(SKRect area) => SKRect.Inflate(area, Glow, Glow);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var shader = new Gradient([Color.WithAlpha(farSide), Color.WithAlpha((1 + farSide) / 2), Color]).ToShader(area);
        canvas.DrawOval(area, Paints.Line(Color.White.WithAlpha(GlowAlpha), Glow, shader: shader));
        canvas.DrawOval(area, Paints.Line(Color.White, Thickness, shader: shader));
    }
}
