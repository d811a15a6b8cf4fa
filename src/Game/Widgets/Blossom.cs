using SkiaSharp;

namespace Hollyrest;

/// A flower with five petals that looks at the player.
[KeptInCopies]
public sealed class Blossom : Graphic
{
    const int Petals = 5;

    static readonly SKPath petal =
        SKPath.ParseSvgPathData("M0 0C-.26 -.16 -.56 -.42 -.52 -.72C-.48 -.94 -.2 -1 0 -.96C.2 -1 .48 -.94 .52 -.72C.56 -.42 .26 -.16 0 0Z");
    static readonly SKPath vein = SKPath.ParseSvgPathData("M0 -.24L0 -.74M-.1 -.24L-.26 -.68M.1 -.24L.26 -.68");

    static readonly Color centerColor = Color.Parse("#F5B83D");

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        int saved = canvas.Save();
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(Math.Min(area.Width, area.Height) / 2);
        using var shader = SKShader.CreateRadialGradient(SKPoint.Empty, 1,
            [Color.Lerp(Color, Color.Black, 0.2f), Color, Color.Lerp(Color, Color.White, 0.35f)], SKShaderTileMode.Clamp);
        for (int i = 0; i < Petals; i++)
        {
            canvas.DrawPath(petal, Paints.Fill(Color, shader));
            canvas.DrawPath(vein, Paints.Line(Color.Lerp(Color, Color.Black, 0.25f).WithAlpha(0.3f), 0.022f, SKStrokeCap.Round));
            canvas.RotateDegrees(360f / Petals);
        }
        canvas.DrawCircle(0, 0, 0.15f, Paints.Fill(centerColor));
        canvas.DrawCircle(0, 0.02f, 0.09f, Paints.Fill(Color.Lerp(centerColor, Color.Black, 0.2f)));
        canvas.RestoreToCount(saved);
    }
}
