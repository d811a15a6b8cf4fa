using System.Collections.Concurrent;
using SkiaSharp;

namespace Hollyrest;

/// A single large petal that stands on its foot. However it is rotated, the light comes from the same side.
[KeptInCopies]
public sealed class Petal : Graphic
{
    /// Height of the cached picture in pixels. All petals of the same colours are drawn with it.
    const int ImageHeight = 720;

    /// Area that the cached picture shows, in petal lengths from the foot.
    static readonly SKRect frame = new(-0.45f, -1.08f, 0.45f, 0.12f);

    static readonly SKPath shape =
        SKPath.ParseSvgPathData("M0 0C-.09 -.06 -.335 -.4 -.327 -.69C-.32 -.9 -.15 -1.02 0 -.945C.15 -1.02 .32 -.9 .327 -.69C.335 -.4 .09 -.06 0 0Z");
    static readonly SKPath veins = SKPath.ParseSvgPathData("M0 -.1L0 -.8"
        + "M-.02 -.14C-.06 -.4 -.09 -.6 -.1 -.8M.02 -.14C.06 -.4 .09 -.6 .1 -.8"
        + "M-.04 -.18C-.13 -.4 -.18 -.56 -.2 -.74M.04 -.18C.13 -.4 .18 -.56 .2 -.74");

    /// Direction from which the light comes on the screen.
    static readonly SKPoint light = new(-0.5f, -0.86f);

    static readonly SKSamplingOptions smoothSampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly ConcurrentDictionary<(Color Color, Color Tip, Color Deep), Lazy<SKImage>> imageCache = [];

    Color tip = Color.White, deep = Color.Black;

    /// Colours at the upper edge, and at the foot and in the folds.
    public Color Tip { get => tip; set => Set(ref tip, value); }
    public Color Deep { get => deep; set => Set(ref deep, value); }

    public override SKRect Extent(SKRect area) => SKRect.Inflate(area, area.Height * 0.1f, area.Height * 0.12f);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        int saved = canvas.Save();
        canvas.Translate(area.MidX, area.Bottom);
        canvas.Scale(area.Height);
        Draw(canvas, Color, tip, deep);
        canvas.RestoreToCount(saved);
    }

    /// Draws a petal of length 1 upwards from the canvas's origin. Thread-safe.
    internal static void Draw(SKCanvas canvas, Color color, Color tip, Color deep)
    {
        var image = imageCache.GetOrAdd((color, tip, deep), static colors => new(() => Paint(colors.Color, colors.Tip, colors.Deep))).Value;
        canvas.DrawImage(image, frame, smoothSampling);
        var matrix = canvas.TotalMatrix;
        var (sine, cosine) = MathF.SinCos(-MathF.Atan2(matrix.SkewY, matrix.ScaleX));
        DrawLight(canvas, new(light.X * cosine - light.Y * sine, light.X * sine + light.Y * cosine), deep);
    }

    /// Brightens the side that faces the light, shades the other one, and adds gloss to the bulge.
    static void DrawLight(SKCanvas canvas, SKPoint to, Color deep)
    {
        SKPoint middle = new(0, -0.62f), lit = new(to.X * 0.42f, middle.Y + to.Y * 0.42f), dark = new(-to.X * 0.42f, middle.Y - to.Y * 0.42f);
        using var across = SKShader.CreateLinearGradient(lit, dark,
            [Color.White.WithAlpha(0.42f), Color.White.WithAlpha(0), deep.WithAlpha(0), deep.WithAlpha(0.42f)], [0, 0.42f, 0.55f, 1], SKShaderTileMode.Clamp);
        Fill(across);
        using var gloss = SKShader.CreateRadialGradient(new(to.X * 0.13f, -0.7f + to.Y * 0.13f), 0.3f,
            [Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        Fill(gloss);

        void Fill(SKShader shader)
        {
            using var paint = new SKPaint { Shader = shader, IsAntialias = true, IsDither = true };
            canvas.DrawPath(shape, paint);
        }
    }

    static SKImage Paint(Color color, Color tip, Color deep)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(ImageHeight * frame.Width / frame.Height), ImageHeight));
        var canvas = surface.Canvas;
        canvas.Scale(ImageHeight / frame.Height);
        canvas.Translate(-frame.Left, -frame.Top);
        Line(deep.WithAlpha(0.6f), 0, 0.024f, SKPaintStyle.Fill);
        using (var along = SKShader.CreateLinearGradient(new(0, -0.02f), new(0, -1), [deep, color, tip], [0.1f, 0.55f, 1], SKShaderTileMode.Clamp))
        using (var body = new SKPaint { Shader = along, IsAntialias = true }) canvas.DrawPath(shape, body);
        canvas.ClipPath(shape, antialias: true);
        Line(deep.WithAlpha(0.34f), 0.07f, 0.045f);
        Line(Color.White.WithAlpha(0.75f), 0.016f, 0.004f);
        using var vein = new SKPaint
        {
            Color = deep.WithAlpha(0.15f),
            StrokeWidth = 0.006f,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            IsAntialias = true,
        };
        canvas.DrawPath(veins, vein);
        return surface.Snapshot();

        void Line(Color color, float width, float blur, SKPaintStyle style = SKPaintStyle.Stroke)
        {
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            using var paint = new SKPaint { Color = color, MaskFilter = soft, IsAntialias = true, Style = style, StrokeWidth = width };
            canvas.DrawPath(shape, paint);
        }
    }
}
