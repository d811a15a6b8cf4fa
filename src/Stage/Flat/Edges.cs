using System.Globalization;

namespace Stage;

/// Four distances from the sides of a rectangle inwards.
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float across, float upright) : this(across, upright, across, upright) { }

    public float Horizontal => Left + Right;
    public float Vertical => Top + Bottom;

    /// One number for all sides, two for left and right, top and bottom, or four: left, top, right, bottom.
    public static Edges Parse(string text) => Numbers.Parse(text) switch
    {
        [var all] => new(all),
        [var across, var upright] => new(across, upright),
        [var left, var top, var right, var bottom] => new(left, top, right, bottom),
        _ => throw new FormatException($"\"{text}\" are no edges: write one, two or four numbers."),
    };

    public static implicit operator Edges(float all) => new(all);
}

/// Four radii of a rectangle's corners.
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public Corners(float all) : this(all, all, all, all) { }

    public float Largest => Math.Max(Math.Max(TopLeft, TopRight), Math.Max(BottomRight, BottomLeft));

    /// One number for all corners, or four: clockwise from the upper left.
    public static Corners Parse(string text) => Numbers.Parse(text) switch
    {
        [var all] => new(all),
        [var topLeft, var topRight, var bottomRight, var bottomLeft] => new(topLeft, topRight, bottomRight, bottomLeft),
        _ => throw new FormatException($"\"{text}\" are no corners: write one or four numbers."),
    };

    public static implicit operator Corners(float all) => new(all);
}

static class Numbers
{
    /// Numbers separated by blanks or commas.
    public static float[] Parse(string text) =>
        [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];
}
