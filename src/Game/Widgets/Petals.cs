using System.Numerics;
using SkiaSharp;

namespace Hollyrest;

/// Petals that fall for a while: far ones small and slow, near ones large, quick and out of focus.
[KeptInCopies]
public sealed class Petals : Graphic
{
    /// Size of the cached picture for each colour, and the room that it leaves for blur, in pixels.
    const int ImageSize = 80, BlurMargin = 24;

    /// How far above and below the area petals appear and disappear, in parts of its height.
    const float OffscreenMargin = 0.05f;

    /// Seconds at the end in which the petals fade out.
    const float Fading = 2.5f;

    static readonly SKSamplingOptions smoothSampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly Dictionary<(Color Color, int Blur), SKImage> imageCache = [];

    int count = 30;
    float smallest = 10, largest = 40, clear, speed = 0.03f, seconds = 12;
    double startTime;
    IReadOnlyList<Color> colors = [Color.Parse("#F9B9C6"), Color.Parse("#F38FA8"), Color.White];

    /// Petals must not block taps on the buttons below them.
    public Petals() => ReceivesPointer = false;

    public int Count { get => count; set => Set(ref count, value); }

    // Half the length of the farthest and of the nearest one.
    public float Smallest { get => smallest; set => Set(ref smallest, value); }
    public float Largest { get => largest; set => Set(ref largest, value); }

    /// Share of the width in the middle that stays free of petals.
    public float Clear { get => clear; set => Set(ref clear, value); }

    /// Speed of the farthest petals, in heights of the area per second. At 0 the petals hang still and don't fade.
    public float Speed { get => speed; set => Set(ref speed, value); }

    /// Seconds until the petals are gone. After that, nothing is redrawn.
    public float Seconds { get => seconds; set => Set(ref seconds, value); }

    public IReadOnlyList<Color> Colors { get => colors; set => Set(ref colors, value); }

    float Elapsed => (float)(Loop.Now - startTime);

    public override void OnEnable() => startTime = Loop.Now;

    public override void OnUpdate()
    {
        if (speed != 0 && Elapsed <= seconds + 1) Redraw();
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float alpha = speed == 0 ? 1 : Math.Clamp((seconds - Elapsed) / Fading, 0, 1);
        if (alpha <= 0) return;
        var paint = Paints.Fill(Color with { A = Color.A * alpha });
        var dice = new Random(count);
        for (int i = 0; i < count; i++)
            Draw(canvas, area, paint, new(dice.NextSingle(), dice.NextSingle()),
                near: MathF.Pow(dice.NextSingle(), 2), phase: dice.NextSingle() * MathF.Tau, colors[dice.Next(colors.Count)]);
    }

    void Draw(SKCanvas canvas, SKRect area, SKPaint paint, Vector2 start, float near, float phase, Color color)
    {
        float fallen = start.Y + Elapsed * speed * (1 + 2 * near), sway = fallen * 9 + phase;
        float x = start.X * (1 - clear) + (start.X < 0.5f ? 0 : clear), y = fallen % 1 * (1 + 2 * OffscreenMargin) - OffscreenMargin;
        float size = float.Lerp(smallest, largest, near) * 2 * ImageSize / (ImageSize - 2 * BlurMargin);
        int saved = canvas.Save();
        canvas.Translate((x + MathF.Sin(sway) * 0.03f) * area.Width, y * area.Height);
        canvas.RotateDegrees(float.RadiansToDegrees(phase + MathF.Sin(sway * 0.7f)));
        canvas.Scale(size * (0.7f + 0.3f * MathF.Cos(sway * 1.3f)), size);
        canvas.DrawImage(Find(color, blur: (int)(near * 4)), new SKRect(-0.5f, -0.5f, 0.5f, 0.5f), smoothSampling, paint);
        canvas.RestoreToCount(saved);
    }

    static SKImage Find(Color color, int blur) => imageCache.TryGetValue((color, blur), out var image) ? image : imageCache[(color, blur)] = Draw(color, blur);

    static SKImage Draw(Color color, int blur)
    {
        using var surface = SKSurface.Create(new SKImageInfo(ImageSize, ImageSize));
        using var shape = SKPath.ParseSvgPathData("M0-1C.55-.75 .78-.1 .5 .45C.36 .76 .16 .98 0 1C-.16 .98-.36 .76-.5 .45C-.78-.1-.55-.75 0-1Z");
        using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur * 0.08f) : null;
        using var shader = SKShader.CreateLinearGradient(new(0.2f, -1), new(-0.2f, 1), [Color.Lerp(color, Color.White, 0.45f), color], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, MaskFilter = soft };
        surface.Canvas.Translate(ImageSize / 2, ImageSize / 2);
        surface.Canvas.Scale(ImageSize / 2 - BlurMargin);
        surface.Canvas.DrawPath(shape, paint);
        return surface.Snapshot();
    }
}
