using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Seamless square texture for floors and walls, drawn in code.
abstract record Pattern(string Name)
{
    protected const int Pixels = 512;

    Material? material;

    /// Width of the texture on the floor or wall, in metres.
    public float Metres { get; init; } = 1.6f;
    public float Gloss { get; init; }

    /// Material with this texture, created lazily. Several threads may ask for it at the same time.
    public Material Material => LazyInitializer.EnsureInitialized(ref material, () =>
    {
        var made = new Material(Name) { Texture = new(Name, Paint()) };
        made.Set("_PerMetre", 1 / Metres);
        if (Gloss > 0) made.Set("_Gloss", Gloss);
        return made;
    });

    /// Equality ignores the lazily created material, since forms with equal patterns share their mesh.
    public virtual bool Equals(Pattern? other) => other is not null && (Name, Metres, Gloss) == (other.Name, other.Metres, other.Gloss);
    public override int GetHashCode() => Name.GetHashCode();

    SKBitmap Paint()
    {
        var bitmap = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(Pixels);
        Draw(canvas, new(Name.Length));
        return bitmap;
    }

    /// Draws the texture on a canvas that goes from 0 to 1 in both directions.
    protected abstract void Draw(SKCanvas canvas, Random random);

    protected static void Block(SKCanvas canvas, SKRect area, float round, Color color) =>
        Repeat(canvas, area, color, paint => canvas.DrawRoundRect(area, round, round, paint));

    protected static void Oval(SKCanvas canvas, SKPoint middle, float wide, float high, float degrees, Color color)
    {
        float reach = Math.Max(wide, high);
        Repeat(canvas, SKRect.Create(middle.X - reach, middle.Y - reach, reach * 2, reach * 2), color, paint =>
        {
            canvas.RotateDegrees(degrees, middle.X, middle.Y);
            canvas.DrawOval(middle.X, middle.Y, wide, high, paint);
        });
    }

    protected static void Polygon(SKCanvas canvas, SKPoint[] corners, Color color)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(corners);
        using var path = builder.Detach();
        Repeat(canvas, path.Bounds, color, paint => canvas.DrawPath(path, paint));
    }

    /// Draws a shape that crosses an edge again at the opposite one, which makes the texture seamless.
    static void Repeat(SKCanvas canvas, SKRect bounds, Color color, Action<SKPaint> draw)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        for (int x = bounds.Right > 1 ? -1 : 0; x <= (bounds.Left < 0 ? 1 : 0); x++)
            for (int y = bounds.Bottom > 1 ? -1 : 0; y <= (bounds.Top < 0 ? 1 : 0); y++)
            {
                canvas.Save();
                canvas.Translate(x, y);
                draw(paint);
                canvas.Restore();
            }
    }
}
