using SkiaSharp;

namespace Hollyrest;

/// The open box that seed packs come in. What rises out of it stands between its back and its front.
[Kept]
public sealed class SeedBox : Graphic
{
    public enum Sides { Back, Front }

    /// Of the area that the shapes are drawn on.
    const float Width = 120, Height = 80;

    static readonly (SKPath Path, Gradient Colors)[] back = Parts(
        ("M18 26 30 2 90 2 102 26Z", "#BFF2DF #7ADCC0"),
        ("M18 26 26 44 94 44 102 26Z", "#1F7F78 #2C9C8E"),
        ("M30 2 90 2 91 5 29 5Z", "#FFFFFF80 #FFFFFF4D"));

    static readonly (SKPath Path, Gradient Colors)[] front = Parts(
        ("M18 26 0 19 -6 32 18 40Z", "#A9EBD6 #62C9B4"),
        ("M102 26 120 19 126 32 102 40Z", "#A9EBD6 #62C9B4"),
        ("M-6 32 18 40 18 42 -6 34Z", "#FFF7DE #F2E7C4"),
        ("M126 32 102 40 102 42 126 34Z", "#FFF7DE #F2E7C4"),
        ("M18 36H102L99 84H21Z", "#72D8C0 #2F9F93"),
        ("M18 36H102L101.8 39H18.2Z", "#FFFFFF66 #FFFFFF33"),
        ("M53 36H67L66.6 84H53.4Z", "#FFC1CB #EE7F95"));

    Sides side;

    public Sides Side { get => side; set => Set(ref side, value); }

    static (SKPath, Gradient)[] Parts(params (string Path, string Colors)[] parts) =>
        [.. parts.Select(static part => (SKPath.ParseSvgPathData(part.Path), Gradient.Parse(part.Colors)))];

    public override SKRect Extent(SKRect area)
    {
        area.Inflate(area.Width * 0.06f, area.Height * 0.06f);
        return area;
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.Scale(area.Width / Width, area.Height / Height);
        foreach (var (path, colors) in side == Sides.Back ? back : front)
        {
            using var shader = colors.ToShader(path.Bounds);
            canvas.DrawPath(path, Paints.Fill(Color, shader));
        }
    }
}
