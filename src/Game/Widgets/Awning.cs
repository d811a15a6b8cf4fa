using SkiaSharp;

namespace Hollyrest;

/// The striped cloth over a market stall. It spreads towards the visitor and ends in round lobes.
[KeptInCopies]
public sealed class Awning : Graphic
{
    const float StripeWidth = 66;

    /// How much narrower it is above on each side, how far it hangs down in front, and how round its shoulders are.
    const float Inset = 40, Valance = 52, Shoulder = 26;

    /// Hides the seams.
    const float Overlap = 0.6f;

    static readonly Color fold = Color.Parse("#7A2B45");

    Color otherColor = Color.White;

    /// Colour of every second stripe.
    public Color OtherColor { get => otherColor; set => Set(ref otherColor, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        // An odd number, so that both ends have the same colour.
        int stripes = 2 * (int)(area.Width / StripeWidth / 2) + 1;
        float edge = area.Bottom - Valance, wide = area.Width / stripes, narrow = (area.Width - 2 * Inset) / stripes;
        int saved = canvas.Save();
        using (var roof = Roof(area, edge)) canvas.ClipPath(roof, antialias: true);
        for (int i = 0; i < stripes; i++)
        {
            using var stripe = new SKPathBuilder();
            stripe.MoveTo(Inset + i * narrow, 0);
            stripe.LineTo(Inset + (i + 1) * narrow + Overlap, 0);
            stripe.LineTo((i + 1) * wide + Overlap, edge);
            stripe.LineTo(i * wide, edge);
            Fill(canvas, stripe, ColorOf(i), Color.Lerp(ColorOf(i), Color.White, 0.22f), new(0, 0, 0, edge));
        }
        canvas.RestoreToCount(saved);
        for (int i = 0; i < stripes; i++)
        {
            using var lobe = new SKPathBuilder();
            lobe.MoveTo(i * wide, edge - Overlap);
            lobe.LineTo((i + 1) * wide, edge - Overlap);
            lobe.LineTo((i + 1) * wide, area.Bottom - wide / 2);
            lobe.ArcTo(new SKRect(i * wide, area.Bottom - wide, (i + 1) * wide, area.Bottom), 0, 180, false);
            Fill(canvas, lobe, ColorOf(i), Color.Lerp(ColorOf(i), fold, 0.13f), new(0, edge, 0, area.Bottom));
        }
    }

    Color ColorOf(int stripe) => stripe % 2 == 0 ? Color : otherColor;

    static SKPath Roof(SKRect area, float edge)
    {
        using var roof = new SKPathBuilder();
        roof.MoveTo(0, edge);
        roof.LineTo(Inset - 6, Shoulder);
        roof.QuadTo(Inset, 0, Inset + Shoulder, 0);
        roof.LineTo(area.Right - Inset - Shoulder, 0);
        roof.QuadTo(area.Right - Inset, 0, area.Right - Inset + 6, Shoulder);
        roof.LineTo(area.Right, edge);
        roof.Close();
        return roof.Detach();
    }

    static void Fill(SKCanvas canvas, SKPathBuilder shape, Color color, Color top, SKRect along)
    {
        shape.Close();
        using var path = shape.Detach();
        using var shader = new Gradient([top, color]).ToShader(along);
        canvas.DrawPath(path, Paints.Fill(Color.White, shader));
    }
}
