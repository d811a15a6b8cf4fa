using SkiaSharp;

namespace Stage;

/// Broad soft rays around the centre, in turn a wide and a narrow one.
[KeptInCopies]
public sealed class Rays : Graphic
{
    const int Steps = 6;
    const float NarrowRayRatio = 0.6f, Full = 0.3f;

    int count = 20;
    float turn, litFraction = 0.7f, inner = 0.2f;

    public Rays() => ReceivesPointer = false;

    public int Count { get => count; set => Set(ref count, Math.Max(2, value)); }

    /// Degrees, clockwise.
    public float Turn { get => turn; set => Set(ref turn, value); }

    /// The share of the circle that is lit.
    public float LitFraction { get => litFraction; set => Set(ref litFraction, value); }

    /// The share of the way to the edge at which the light is strongest.
    public float Inner { get => inner; set => Set(ref inner, value); }

    internal override bool CanFadeByColor => true;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(Math.Max(area.Width, area.Height) / 2);
        canvas.RotateDegrees(turn);
        using var around = Around();
        SKColor[] colors = [SKColors.Transparent, Color, Color.WithAlpha(Color.A * 0.5f), Color.WithAlpha(0)];
        using var outwards = SKShader.CreateRadialGradient(default, 1, colors, [inner / 2, inner, (1 + inner) / 2, 1], SKShaderTileMode.Clamp);
        using var both = SKShader.CreateCompose(outwards, around, SKBlendMode.DstIn);
        canvas.DrawCircle(0, 0, 1, Paints.Fill(Color.White, both));
    }

    /// Gradient around the centre that repeats one pair of rays.
    SKShader Around()
    {
        var stops = new List<(float Place, float Light)>();
        Add(center: 0.25f, half: litFraction / 4);
        Add(center: 0.75f, half: litFraction / 4 * NarrowRayRatio);
        SKColor[] colors = [.. stops.Select(static stop => SKColors.Black.WithAlpha((byte)(stop.Light * 255)))];
        return SKShader.CreateSweepGradient(default, colors, [.. stops.Select(static stop => stop.Place)], SKShaderTileMode.Repeat, 0, 720f / count);

        void Add(float center, float half)
        {
            for (int i = -Steps; i <= Steps; i++) stops.Add((center + half * i / Steps, 1 - Fading.Ease((MathF.Abs(i) / Steps - Full) / (1 - Full))));
        }
    }
}
