using System.Numerics;
using SkiaSharp;

namespace Stage;

/// A soft shadow of a rounded rectangle.
public sealed record Shadow(Color Color, Vector2 Offset = default, float Softness = 0)
{
    /// Width of the blurred edge, in canvas units.
    public float Softness { get; } = Math.Max(0, Softness);

    /// How far the shadow extends beyond the rectangle on each side, before it is blurred.
    public float Growth { get; init; }

    /// Whether the shadow falls inside the rectangle along its edges, like in a hollow.
    public bool IsInner { get; init; }

    /// Reads the offset to the right and upwards, the softness and the colour, such as "0 -8 26 #2B3A2B2E". An inner shadow begins with "inner".
    public static Shadow Parse(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        bool isInner = parts is ["inner", ..];
        if (isInner) parts = parts[1..];
        if (parts.Length != 4)
            throw new FormatException($"\"{text}\" is no shadow: write how far it lies to the right and upwards, how soft it is, and its colour.");
        var numbers = Numbers.Parse(string.Join(' ', parts[..3]));
        return new(Color.Parse(parts[3]), new(numbers[0], numbers[1]), numbers[2]) { IsInner = isInner };
    }

    /// Bounds of everything that the shadow may touch.
    internal SKRect Extent(SKRect area)
    {
        if (IsInner || Color.A <= 0) return area;
        var all = Cast(area);
        float reach = Blurred.Reach(Softness);
        all.Inflate(reach, reach);
        return SKRect.Union(area, all);
    }

    SKRect Cast(SKRect area)
    {
        area.Offset(Offset.X, -Offset.Y);
        area.Inflate(Growth, Growth);
        return area;
    }

    internal void Draw(SKCanvas canvas, SKRect area, Corners radius, float alpha)
    {
        if (Color.A * alpha <= 0) return;
        var paint = Paints.Fill(Color with { A = Color.A * alpha });
        if (IsInner) Blurred.DrawInnerShadow(canvas, area, radius, Offset, Softness, paint);
        else Blurred.Draw(canvas, Cast(area), radius, Softness, paint);
    }
}
