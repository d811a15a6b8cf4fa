using SkiaSharp;

namespace Hollyrest;

/// Progress bar in the form of a twig: its leaves unfold as the amount passes them, and its tip has a flower.
[KeptInCopies]
public sealed class Twig : Image
{
    const float Thickness = 8, LeafDistance = 41, LeafLength = 46, Petals = 5;

    static readonly SKPath leaf = SKPath.ParseSvgPathData("M0 0C.2-.42 .7-.36 1 0C.72 .2 .28 .26 0 0Z");

    static readonly Color leafColor = Color.Parse("#69B955"), flowerColor = Color.Parse("#EE7F95"), centerColor = Color.Parse("#FFD98A");

    Color trackColor = Color.White;

    /// Colour of the part that the amount hasn't reached.
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    public override SKRect Extent(SKRect area)
    {
        area.Inflate(LeafLength, LeafLength);
        return area;
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float tip = area.Width * FillAmount;
        DrawStem(canvas, area, area.Width, trackColor);
        for (int i = 0; i < (int)(area.Width / LeafDistance); i++) DrawLeaf(canvas, area, (i + 0.6f) * LeafDistance, tip, isAbove: i % 2 == 0);
        DrawStem(canvas, area, tip, Color);
        DrawFlower(canvas, tip, HeightAt(area, tip));
    }

    static float HeightAt(SKRect area, float x) => area.MidY + MathF.Sin(x * 0.0165f) * 7;

    static void DrawStem(SKCanvas canvas, SKRect area, float end, Color color)
    {
        using var way = new SKPathBuilder();
        way.MoveTo(0, HeightAt(area, 0));
        for (float x = Thickness; x < end; x += Thickness) way.LineTo(x, HeightAt(area, x));
        way.LineTo(end, HeightAt(area, end));
        using var path = way.Detach();
        canvas.DrawPath(path, Paints.Line(color, Thickness, SKStrokeCap.Round));
    }

    void DrawLeaf(SKCanvas canvas, SKRect area, float x, float tip, bool isAbove)
    {
        float open = Math.Clamp((tip - x) / (LeafDistance * 1.8f), 0, 1);
        if (open <= 0) return;
        int saved = canvas.Save();
        canvas.Translate(x, HeightAt(area, x));
        canvas.RotateDegrees(isAbove ? -46 : 46);
        canvas.Scale(LeafLength * (float)Ease.OutBack.At(open));
        canvas.DrawPath(leaf, Paints.Fill(isAbove ? leafColor : Color.Lerp(leafColor, Color, 0.5f)));
        canvas.RestoreToCount(saved);
    }

    void DrawFlower(SKCanvas canvas, float x, float y)
    {
        for (int i = 0; i < Petals; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Petals - 0.3f);
            canvas.DrawCircle(x + cosine * 10.5f, y + sine * 10.5f, 9.5f, Paints.Fill(flowerColor));
        }
        canvas.DrawCircle(x, y, 7, Paints.Fill(centerColor));
    }
}
