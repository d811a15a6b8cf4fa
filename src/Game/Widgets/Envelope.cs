using SkiaSharp;

namespace Hollyrest;

/// The front of an envelope that has been opened. What it holds is drawn before it, and looks out.
[Kept]
public sealed class Envelope : Graphic
{
    /// Where its flaps meet, and how round that is.
    const float Notch = 0.5f, Round = 22, Radius = 18;

    static readonly Color shade = Color.Parse("#A8794A"), shadow = Color.Parse("#6B472A4D");

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float notch = area.Height * Notch;
        var low = Color.Lerp(Color, shade, 0.16f);
        int saved = canvas.Save();
        using var outline = new SKRoundRect();
        outline.SetRectRadii(area, [default, default, new(Radius, Radius), new(Radius, Radius)]);
        canvas.ClipRoundRect(outline, antialias: true);
        // The flaps of both sides, then the lower one over them
        DrawFlap(canvas, $"M0 0L{area.MidX + 8} {notch}L0 {area.Bottom}Z", new Gradient([Color, low], -90).ToShader(area with { Right = area.MidX }));
        DrawFlap(canvas, $"M{area.Right} 0L{area.MidX - 8} {notch}L{area.Right} {area.Bottom}Z",
            new Gradient([Color, low], 90).ToShader(area with { Left = area.MidX }));
        float foot = area.Bottom + 2, shoulder = notch + 2;
        DrawFlap(canvas,
            $"M-2 {foot}L{area.MidX - Round} {shoulder}Q{area.MidX} {notch - 16} {area.MidX + Round} {shoulder}L{area.Right + 2} {foot}Z",
            new Gradient([Color.Lerp(Color, Color.White, 0.5f), Color]).ToShader(area with { Top = notch }));
        canvas.RestoreToCount(saved);
    }

    static void DrawFlap(SKCanvas canvas, FormattableString shape, SKShader shader)
    {
        using var path = SKPath.ParseSvgPathData(FormattableString.Invariant(shape));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        using var soft = new SKPaint { Color = shadow, MaskFilter = blur, IsAntialias = true };
        canvas.DrawPath(path, soft);
        using (shader) canvas.DrawPath(path, Paints.Fill(Color.White, shader));
    }
}
