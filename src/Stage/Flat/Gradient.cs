using SkiaSharp;

namespace Stage;

/// A colour that runs from the top to the bottom, turned clockwise by the angle, or from the centre outwards.
public sealed record Gradient(Color From, Color To, float Angle = 0, bool Radial = false)
{
    /// Such as "#6DB85A #4E9F3D", "#FFF #000 90" or "#FFF #000 radial".
    public static Gradient Parse(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts switch
        {
            [var from, var to] => new(Color.Parse(from), Color.Parse(to)),
            [var from, var to, "radial"] => new(Color.Parse(from), Color.Parse(to), Radial: true),
            [var from, var to, var angle] => new(Color.Parse(from), Color.Parse(to), Numbers.Parse(angle)[0]),
            _ => throw new FormatException($"\"{text}\" is no gradient: write two colours, then an angle or \"radial\" if you like."),
        };
    }

    internal SKShader ToShader(SKRect area)
    {
        SKColor[] colors = [From, To];
        var center = new SKPoint(area.MidX, area.MidY);
        if (Radial) return SKShader.CreateRadialGradient(center, Math.Max(area.Width, area.Height) / 2, colors, SKShaderTileMode.Clamp);
        var (sine, cosine) = MathF.SinCos(Angle * MathF.PI / 180);
        // Long enough that the corners get the pure colours.
        float half = (MathF.Abs(sine) * area.Width + MathF.Abs(cosine) * area.Height) / 2;
        var reach = new SKPoint(-sine * half, cosine * half);
        return SKShader.CreateLinearGradient(center - reach, center + reach, colors, SKShaderTileMode.Clamp);
    }
}
