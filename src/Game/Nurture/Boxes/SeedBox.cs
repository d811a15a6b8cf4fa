using SkiaSharp;

namespace Hollyrest;

/// The open box that seed packs come in. What rises out of it stands between its back and its front.
[Kept]
public sealed class SeedBox : Graphic
{
    public enum Sides { Back, Front }

    /// Of the area that the shapes are drawn on.
    const float Width = 120, Height = 80;

    /// A shape with the shades of its top and its bottom: those of the card go from 0 to 1, and on to black and white. Others are the same on all boxes.
    sealed record Part(SKPath Path, float Top, float Bottom, Gradient? Others = null)
    {
        public Part(string path, float top, float bottom) : this(SKPath.ParseSvgPathData(path), top, bottom) { }
        public Part(string path, string colors) : this(SKPath.ParseSvgPathData(path), 0, 0, Gradient.Parse(colors)) { }

        public Gradient In(Gradient card) => Others ?? new([Shade(card, Top), Shade(card, Bottom)]);

        static Color Shade(Gradient card, float light) => light switch
        {
            < 0 => Color.Lerp(card.Colors[0], Color.Black, -light),
            > 1 => Color.Lerp(card.Colors[1], Color.White, light - 1),
            _ => Color.Lerp(card.Colors[0], card.Colors[1], light),
        };
    }

    static readonly Part[] back =
    [
        new("M18 26 30 2 90 2 102 26Z", 1.45f, 0.8f),
        new("M18 26 18 38 102 38 102 26Z", -0.25f, 0),
        new("M30 2 90 2 91 5 29 5Z", "#FFFFFF80 #FFFFFF4D"),
    ];

    static readonly Part[] front =
    [
        new("M18 26 0 19 -6 32 18 40Z", 1.25f, 0.6f),
        new("M102 26 120 19 126 32 102 40Z", 1.25f, 0.6f),
        new("M-6 32 18 40 18 42 -6 34Z", "#FFF7DE #F2E7C4"),
        new("M126 32 102 40 102 42 126 34Z", "#FFF7DE #F2E7C4"),
        new("M18 36H102L99 84H21Z", 0.7f, 0),
        new("M18 36H102L101.8 39H18.2Z", "#FFFFFF66 #FFFFFF33"),
        new("M53 36H67L66.6 84H53.4Z", "#FFC1CB #EE7F95"),
    ];

    Sides side;
    Gradient card = Gradient.Parse("#2F9A88 #8EE0CC");

    public Sides Side { get => side; set => Set(ref side, value); }

    /// Its dark side and its light one.
    public Gradient Card { get => card; set => Set(ref card, value); }

    public override SKRect Extent(SKRect area)
    {
        area.Inflate(area.Width * 0.06f, area.Height * 0.06f);
        return area;
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.Scale(area.Width / Width, area.Height / Height);
        foreach (var part in side == Sides.Back ? back : front)
        {
            using var shader = part.In(card).ToShader(part.Path.Bounds);
            canvas.DrawPath(part.Path, Paints.Fill(Color, shader));
        }
    }
}
