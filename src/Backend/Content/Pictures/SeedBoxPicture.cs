using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Content;

/// Draws an open box of seed packs from the front. The game shows it twice: behind the packs that rise out of the box and, cut to its front, before them.
static class SeedBoxPicture
{
    /// Drawing area in the units of the shapes, and pixels per unit.
    static readonly SKRect area = new(-6, 0, 126, 84);
    const int Scale = 8;

    /// A shape with a vertical gradient from Top to Bottom. Both are shades of the box's colours: 0 to 1 lies between these, lower values are darker and higher
    /// ones lighter. Others replaces them by colours that all boxes share.
    sealed record Part(SKPath Path, float Top, float Bottom, Gradient? Others = null)
    {
        public Part(string path, float top, float bottom) : this(SKPath.ParseSvgPathData(path), top, bottom) { }
        public Part(string path, string colors) : this(SKPath.ParseSvgPathData(path), 0, 0, Gradient.Parse(colors)) { }

        public Gradient In(Gradient paper) => Others ?? new([Shade(paper, Top), Shade(paper, Bottom)]);

        static Color Shade(Gradient paper, float light) => light switch
        {
            < 0 => Color.Lerp(paper.Colors[0], Color.Black, -light),
            > 1 => Color.Lerp(paper.Colors[1], Color.White, light - 1),
            _ => Color.Lerp(paper.Colors[0], paper.Colors[1], light),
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

    /// Seed packs in the box, with the middle of their upper edge and their angle in degrees. The front one is last.
    static readonly (Rarity Rarity, SKPoint Top, float Turn)[] packets =
    [
        (Rarity.Uncommon, new(36, 13), -9), (Rarity.Rare, new(84, 13), 8), (Rarity.Common, new(52, 16), 4), (Rarity.Epic, new(69, 15), -5),
    ];

    public static byte[] Draw(SeedBox box) => Draw(canvas =>
    {
        foreach (var part in (Part[])[.. back, .. front])
        {
            using var shader = part.In(Gradient.Parse(box.Paper)).ToShader(part.Path.Bounds);
            canvas.DrawPath(part.Path, Paints.Fill(Color.White, shader));
        }
        canvas.Translate(48.5f, 52);
        TokenPicture.Draw(canvas, "Flower", "#FFE38C #E3A21F", 23);
    });

    /// Mask for the front of the box.
    public static byte[] DrawFront() => Draw(static canvas =>
    {
        foreach (var part in front) canvas.DrawPath(part.Path, Paints.Fill(Color.White));
    });

    /// Packs that are still unknown: their colours show the rarity, but not the plant.
    public static byte[] DrawPackets() => Draw(static canvas =>
    {
        const float Size = 35;
        foreach (var (rarity, top, turn) in packets)
        {
            using var paper = SKBitmap.Decode(SeedPackPicture.DrawPaper(rarity));
            int saved = canvas.Save();
            canvas.Translate(top);
            canvas.RotateDegrees(turn);
            canvas.DrawBitmap(paper, SKRect.Create(-Size / 2, 0, Size, Size), new SKSamplingOptions(SKCubicResampler.Mitchell));
            new Icon { Kind = "Sprout", Color = Color.Parse("#8FC763") }.Draw(canvas, SKRect.Create(-Size * 0.17f, Size * 0.36f, Size * 0.34f, Size * 0.34f));
            canvas.RestoreToCount(saved);
        }
    });

    static byte[] Draw(Action<SKCanvas> draw) => Png.Draw((int)area.Width * Scale, (int)area.Height * Scale, canvas =>
    {
        canvas.Scale(Scale);
        canvas.Translate(-area.Left, -area.Top);
        draw(canvas);
    });
}
