using SkiaSharp;

namespace Stage;

/// Soft light that fades towards its edge without a seam.
[KeptInCopies]
public sealed class Glow : Graphic
{
    float core;

    public Glow() => ReceivesPointer = false;

    /// The share of the way to the edge that is fully lit.
    public float Core { get => core; set => Set(ref core, value); }

    internal override bool CanFadeByColor => true;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(area.Width / 2, area.Height / 2);
        using var shader = Fading.CreateRadialShader(Color, core);
        canvas.DrawCircle(0, 0, 1, Paints.Fill(Color.White, shader));
    }
}
