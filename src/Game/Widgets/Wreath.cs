using SkiaSharp;

namespace Hollyrest;

/// A wreath for special occasions: leaves grow up both sides, with flowers between them. There is room for a portrait in the middle.
[KeptInCopies]
public sealed class Wreath : Graphic
{
    /// Radius of the ring. All lengths here are in parts of half the width.
    const float Radius = 0.76f;

    const int LeavesPerSide = 30;

    static readonly SKPath leaf = SKPath.ParseSvgPathData("M0 0C.2 -.27 .66 -.25 1 0C.66 .25 .2 .27 0 0Z");

    /// Layers of leaves, the darkest at the back.
    static readonly (SKPath Leaves, SKPath Veins, Color Color)[] layers =
        [.. new[] { "#2F7D36", "#3C9140", "#52A843", "#6CBE4B", "#8AD25C" }.Select(static (color, layer) => MakeLeaves(layer, Color.Parse(color)))];

    static readonly SKPath daisy = MakePetals(13, 0.66f, 0.2f, 0.34f), rose = MakePetals(7, 0.62f, 0.4f, 0.38f);

    /// Flowers on one side: how far up they are, how far from the ring's middle line, and how large. The other side has the same flowers in other colours.
    static readonly (float Up, float Out, float Size, bool IsRose)[] flowers =
    [
        (0.13f, 0.02f, 0.15f, false),
        (0.25f, 0, 0.15f, true),
        (0.355f, 0.03f, 0.12f, true),
        (0.455f, 0, 0.125f, false),
        (0.56f, 0.02f, 0.11f, false),
        (0.66f, -0.02f, 0.1f, false),
        (0.755f, 0.02f, 0.09f, false),
        (0.875f, 0, 0.08f, false),
    ];

    static readonly Color[] daisies = [Color.White, Color.Parse("#FFD65A"), Color.Parse("#C3A6F5")], roses = [Color.Parse("#F27E9B"), Color.Parse("#FFB3C4")];
    static readonly Color shadow = Color.Parse("#1D4A2459"), pollen = Color.Parse("#F2A01E"), light = Color.Parse("#FFE08A");

    float grown = 1;

    /// How far the wreath has grown, from 0 to 1. Flowers open once the leaves have reached them.
    public float Grown { get => grown; set => Set(ref grown, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        int saved = canvas.Save();
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(Math.Min(area.Width, area.Height) / 2);
        DrawLeaves(canvas);
        for (int i = 0; i < flowers.Length; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) DrawFlower(canvas, i, side);
        canvas.RestoreToCount(saved);
    }

    void DrawLeaves(SKCanvas canvas)
    {
        int saved = canvas.Save();
        if (grown < 1) ClipToGrown(canvas);
        foreach (var (leaves, veins, color) in layers)
        {
            canvas.DrawPath(leaves, Paints.Fill(color.WithAlpha(Color.A)));
            canvas.DrawPath(veins, Paints.Line(Color.Lerp(color, Color.Black, 0.22f).WithAlpha(Color.A), 0.006f, SKStrokeCap.Round));
        }
        canvas.RestoreToCount(saved);
    }

    void ClipToGrown(SKCanvas canvas)
    {
        using var sector = new SKPathBuilder();
        sector.MoveTo(0, 0);
        sector.ArcTo(new(-2, -2, 2, 2), 90 - 180 * grown, 360 * grown, false);
        sector.Close();
        using var path = sector.Detach();
        canvas.ClipPath(path, antialias: true);
    }

    void DrawFlower(SKCanvas canvas, int i, int side)
    {
        var (up, further, size, isRose) = flowers[i];
        float open = Math.Clamp((grown * 1.2f - up) * 5, 0, 1);
        if (open <= 0) return;
        int saved = canvas.Save();
        canvas.Translate(On(up, side, Radius + further));
        canvas.Scale(size * open);
        canvas.RotateDegrees(i * 47 * side);
        if (isRose) DrawRose(canvas, roses[(i + (side + 1) / 2) % roses.Length]);
        else DrawDaisy(canvas, daisies[(i + side + 1) % daisies.Length]);
        canvas.RestoreToCount(saved);
    }

    void DrawDaisy(SKCanvas canvas, Color color)
    {
        DrawShadow(canvas, daisy);
        canvas.DrawPath(daisy, Paints.Fill(Color.Lerp(color, Color.Black, 0.13f).WithAlpha(Color.A)));
        canvas.RotateDegrees(14);
        canvas.Scale(0.9f);
        canvas.DrawPath(daisy, Paints.Fill(color.WithAlpha(Color.A)));
        canvas.DrawCircle(0, 0, 0.34f, Paints.Fill(pollen.WithAlpha(Color.A)));
        canvas.DrawCircle(-0.05f, -0.06f, 0.22f, Paints.Fill(light.WithAlpha(Color.A * 0.75f)));
    }

    /// Nested rings of petals, darker and lighter in turn.
    void DrawRose(SKCanvas canvas, Color color)
    {
        DrawShadow(canvas, rose);
        for (int ring = 0; ring < 5; ring++)
        {
            canvas.DrawPath(rose, Paints.Fill(Color.Lerp(color, ring % 2 == 0 ? Color.Black : Color.White, ring % 2 == 0 ? 0.1f : 0.24f).WithAlpha(Color.A)));
            canvas.RotateDegrees(27);
            canvas.Scale(0.77f);
        }
    }

    void DrawShadow(SKCanvas canvas, SKPath shape)
    {
        int saved = canvas.Save();
        canvas.Scale(1.1f);
        canvas.DrawPath(shape, Paints.Fill(shadow.WithAlpha(shadow.A * Color.A)));
        canvas.RestoreToCount(saved);
    }

    /// Point on a side of the wreath, from 0 at the bottom to 1 at the top.
    static SKPoint On(float up, int side, float radius)
    {
        var (sine, cosine) = MathF.SinCos(up * MathF.PI);
        return new(side * sine * radius, cosine * radius);
    }

    static (SKPath Leaves, SKPath Veins, Color Color) MakeLeaves(int layer, Color color)
    {
        // Fixed seed, so that the leaves always look the same.
        var dice = new Random(layer);
        using SKPathBuilder leaves = new(), veins = new();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i < LeavesPerSide; i++)
            {
                float up = (i + dice.NextSingle()) / LeavesPerSide, length = 0.26f - layer * 0.02f;
                // Leaves point to one side and the other in turn, less so in the lighter layers
                float apart = (i % 2 == 0 ? 1 : -1) * (0.95f - layer * 0.14f + 0.2f * dice.NextSingle());
                var (sine, cosine) = MathF.SinCos(up * MathF.PI);
                float heading = MathF.Atan2(-sine, side * cosine) + apart;
                var at = On(up, side, Radius + (dice.NextSingle() - 0.5f) * 0.13f);
                var place = SKMatrix.CreateScale(length, length)
                    .PostConcat(SKMatrix.CreateRotation(heading))
                    .PostConcat(SKMatrix.CreateTranslation(at.X, at.Y));
                using var placed = new SKPath(leaf);
                placed.Transform(place);
                leaves.AddPath(placed);
                veins.MoveTo(place.MapPoint(0.1f, 0));
                veins.LineTo(place.MapPoint(0.82f, 0));
            }
        return (leaves.Detach(), veins.Detach(), color);
    }

    static SKPath MakePetals(int count, float distance, float width, float length)
    {
        using var petals = new SKPathBuilder();
        for (int i = 0; i < count; i++)
        {
            using var petal = new SKPathBuilder();
            petal.AddOval(new(distance - length, -width, distance + length, width));
            using var placed = petal.Detach();
            placed.Transform(SKMatrix.CreateRotation(i * MathF.Tau / count));
            petals.AddPath(placed);
        }
        petals.AddCircle(0, 0, distance * 0.7f);
        return petals.Detach();
    }
}
