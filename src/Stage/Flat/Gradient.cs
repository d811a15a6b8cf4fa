using SkiaSharp;

namespace Stage;

/// Colours that run from the top to the bottom, turned clockwise by the angle, or from the centre outwards.
public sealed record Gradient(IReadOnlyList<Color> Colors, float Angle = 0, bool Radial = false)
{
    /// Such as "#6DB85A #4E9F3D", "#FFF #CCC #000 90" or "#FFF #000 radial".
    public static Gradient Parse(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Color[] colors = [.. parts.TakeWhile(static part => part[0] == '#').Select(Color.Parse)];
        return (colors.Length, parts[colors.Length..]) switch
        {
            ( > 1, []) => new(colors),
            ( > 1, ["radial"]) => new(colors, Radial: true),
            ( > 1, [var angle]) => new(colors, Numbers.Parse(angle)[0]),
            _ => throw new FormatException($"\"{text}\" is no gradient: write two or more colours, then an angle or \"radial\" if you like."),
        };
    }

    /// Skia compiles separate shaders for two and for three colours, each again per kind of shape and clip. A third colour in the middle lets gradients of two
    /// colours share the shaders of the others.
    IEnumerable<Color> Stops => Colors.Count == 2 ? [Colors[0], Color.Lerp(Colors[0], Colors[1], 0.5f), Colors[1]] : Colors;

    public SKShader ToShader(SKRect area)
    {
        SKColor[] colors = [.. Stops.Select(static color => (SKColor)color)];
        var center = new SKPoint(area.MidX, area.MidY);
        if (Radial) return SKShader.CreateRadialGradient(center, Math.Max(area.Width, area.Height) / 2, colors, SKShaderTileMode.Clamp);
        var (sine, cosine) = MathF.SinCos(Angle * MathF.PI / 180);
        // Long enough that the corners get the pure colours.
        float half = (MathF.Abs(sine) * area.Width + MathF.Abs(cosine) * area.Height) / 2;
        var reach = new SKPoint(-sine * half, cosine * half);
        return SKShader.CreateLinearGradient(center - reach, center + reach, colors, SKShaderTileMode.Clamp);
    }
}
