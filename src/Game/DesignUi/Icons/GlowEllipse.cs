using SkiaSharp;

namespace Hollyrest;

/// Glowing ellipse around the foot of an item. Its far side can fade, where the item would hide it.
[KeptInCopies]
public sealed class GlowEllipse : Graphic
{
    const float Thickness = 7, Glow = 20, GlowAlpha = 0.35f;

    float farSideOpacity;

    /// Opacity of the far side, from 0 to 1.
    public float FarSideOpacity { get => farSideOpacity; set => Set(ref farSideOpacity, value); }

    public override SKRect Extent(SKRect area) => SKRect.Inflate(area, Glow, Glow);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var shader = new Gradient([Color.WithAlpha(farSideOpacity), Color.WithAlpha((1 + farSideOpacity) / 2), Color]).ToShader(area);
        canvas.DrawOval(area, Paints.Line(Color.White.WithAlpha(GlowAlpha), Glow, shader: shader));
        canvas.DrawOval(area, Paints.Line(Color.White, Thickness, shader: shader));
    }
}
