using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Content;

/// Draws seed packs as three layers of the same size, which the game combines for any plant: the paper in the colours of the rarity, the landscape in its
/// window, which the game tints, and the print. The plant itself is shown in the window.
static class SeedPackPicture
{
    const int Size = 512;

    static readonly SKRect pack = new(82, 26, 430, 486), window = new(126, 130, 386, 430);

    public static byte[] DrawPaper(Rarity rarity) => Draw(canvas =>
    {
        var (light, color) = (Color.Parse(rarity.Paper[..7]), Color.Parse(rarity.Paper[8..]));
        using var shape = Pack();
        Fill(canvas, shape, light, color, pack);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        // Seam at the top, and shading that makes the pack look filled.
        Fill(canvas, new SKRect(pack.Left, pack.Top, pack.Right, pack.Top + 66), Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.24f));
        Fill(canvas, new SKRect(pack.Left, pack.Top + 66, pack.Right, pack.Top + 69), color.WithAlpha(0.5f), color.WithAlpha(0.5f));
        using var side = SKShader.CreateLinearGradient(
            new(pack.Left, 0), new(pack.Right, 0),
            [Color.White.WithAlpha(0.3f), Color.White.WithAlpha(0), Color.White.WithAlpha(0), Color.Black.WithAlpha(0.08f)],
            [0, 0.16f, 0.8f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = side };
        canvas.DrawRect(pack, paint);
        canvas.Restore();
        using var arch = Arch(window, 10);
        using var frame = new SKPaint { Color = Color.Parse("#FFFBEE"), IsAntialias = true };
        canvas.DrawPath(arch, frame);
        using var inside = Arch(window, 0);
        Fill(canvas, inside, Color.Parse("#CFE8EE"), Color.Parse("#FBFBF0"), window);
        Fill(canvas, new SKRect(216, 450, 296, 460), light, light, radius: 5);
    });

    /// White, because the game tints this layer.
    public static byte[] DrawLand() => Draw(static canvas =>
    {
        using var inside = Arch(window, 0);
        canvas.ClipPath(inside, antialias: true);
        foreach (var (rise, lean, alpha) in new[] { (366f, -20f, 0.45f), (386, 16, 0.8f) })
        {
            using var hill = Hill(window, rise, lean);
            Fill(canvas, hill, Color.White.WithAlpha(alpha * 0.75f), Color.White.WithAlpha(alpha), new(0, rise - 40, 0, window.Bottom));
        }
    });

    /// Pattern of leaves on the paper. Rarer plants have more of them, and the two rarest kinds also have stars.
    public static byte[] DrawPrint(Rarity rarity) => Draw(canvas =>
    {
        using var shape = Pack();
        using var inside = Arch(window, 14);
        canvas.ClipPath(shape, antialias: true);
        canvas.ClipPath(inside, SKClipOperation.Difference, antialias: true);
        int rank = rarity.Id - Rarity.Common.Id, count = 16 + rank * 9;
        var random = new Random(rarity.Id);
        using var ink = new SKPaint { Color = Color.White.WithAlpha(0.26f + rank * 0.04f), IsAntialias = true };
        for (int i = 0; i < count; i++)
        {
            // Every second row is shifted, so that the pattern has no gaps.
            float x = pack.Left + (i % 6 + (i / 6 % 2) * 0.5f) * pack.Width / 5.6f + random.Next(-12, 12),
                y = pack.Top + 84 + i / 6 * (390f / (count / 6 + 1)) + random.Next(-12, 12);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(random.Next(360));
            using var leaf = i % 5 == 0 && rank > 2 ? Star(15) : Leaf(17 + i % 3 * 3);
            canvas.DrawPath(leaf, ink);
            canvas.Restore();
        }
    });

    /// All layers in one picture, for packs of a region instead of a particular plant.
    public static byte[] Draw(Region region, byte[] plant) => Draw(canvas =>
    {
        Put(DrawPaper(Rarity.Common), new(0, 0, Size, Size));
        Put(DrawLand(), new(0, 0, Size, Size), Color.Parse(region.Color));
        Put(DrawPrint(Rarity.Common), new(0, 0, Size, Size));
        Put(plant, new(window.Left + 24, window.Bottom - 236, window.Right - 24, window.Bottom - 24));

        void Put(byte[] layer, SKRect area, Color? tint = null)
        {
            using var picture = SKBitmap.Decode(layer);
            using var filter = tint is { } color ? SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate) : null;
            using var paint = new SKPaint { ColorFilter = filter };
            canvas.DrawBitmap(picture, area, new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
        }
    });

    /// Background for the tile of a grown plant: sky above hills in the region's colour.
    public static byte[] DrawBackdrop(Region region) => Draw(canvas =>
    {
        var color = Color.Parse(region.Color);
        Fill(canvas, new SKRect(0, 0, Size, Size), Color.Parse("#BFE3EE"), Color.Parse("#F3F8EA"));
        foreach (var (rise, lean, shade) in new[] { (340f, 14f, 0.45f), (372, -12, 0.18f) })
        {
            using var hill = Hill(new(0, 0, Size, Size), rise, lean);
            Fill(canvas, hill, Color.Lerp(color, Color.White, shade + 0.12f), Color.Lerp(color, Color.White, shade), new(0, rise - 70, 0, Size));
        }
    });

    static byte[] Draw(Action<SKCanvas> draw) => Png.Draw(Size, Size, draw);

    // ---- shapes ----

    static SKPath Trace(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }

    /// Outline of a pack, with zigzag edges at the top and bottom.
    static SKPath Pack() => Trace(static path =>
    {
        const int Teeth = 22;
        const float Deep = 11;
        float tooth = pack.Width / Teeth;
        path.MoveTo(pack.Left, pack.Top);
        for (int i = 0; i < Teeth; i++)
        {
            path.LineTo(pack.Left + (i + 0.5f) * tooth, pack.Top + Deep);
            path.LineTo(pack.Left + (i + 1) * tooth, pack.Top);
        }
        for (int i = Teeth; i > 0; i--)
        {
            path.LineTo(pack.Left + i * tooth, pack.Bottom - Deep);
            path.LineTo(pack.Left + (i - 0.5f) * tooth, pack.Bottom);
        }
        path.LineTo(pack.Left, pack.Bottom - Deep);
        path.Close();
    });

    static SKPath Arch(SKRect area, float wider)
    {
        area.Inflate(wider, wider);
        float round = area.Width / 2, foot = 20 + wider;
        using var shape = new SKRoundRect();
        shape.SetRectRadii(area, [new(round, round), new(round, round), new(foot, foot), new(foot, foot)]);
        return Trace(path => path.AddRoundRect(shape));
    }

    /// Ground up to that height, higher on one side.
    static SKPath Hill(SKRect area, float rise, float lean) => Trace(path =>
    {
        path.MoveTo(area.Left, rise + lean);
        path.QuadTo(area.MidX, rise - area.Width * 0.14f, area.Right, rise - lean);
        path.LineTo(area.Right, area.Bottom);
        path.LineTo(area.Left, area.Bottom);
        path.Close();
    });

    static SKPath Leaf(float length) => Trace(path =>
    {
        path.MoveTo(-length, 0);
        path.QuadTo(0, -length * 0.62f, length, 0);
        path.QuadTo(0, length * 0.62f, -length, 0);
    });

    static SKPath Star(float reach) => Trace(path =>
    {
        path.MoveTo(0, -reach);
        foreach (var (x, y) in new[] { (1f, 0f), (0, 1), (-1, 0), (0, -1) }) path.QuadTo(0, 0, x * reach, y * reach);
        path.Close();
    });

    static void Fill(SKCanvas canvas, SKPath shape, Color top, Color foot, SKRect area)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom), [top, foot], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, IsDither = true };
        canvas.DrawPath(shape, paint);
    }

    static void Fill(SKCanvas canvas, SKRect area, Color top, Color foot, float radius = 0)
    {
        using var path = Trace(path => path.AddRoundRect(area, radius, radius));
        Fill(canvas, path, top, foot, area);
    }
}
