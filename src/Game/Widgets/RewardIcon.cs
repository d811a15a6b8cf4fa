using SkiaSharp;

namespace Hollyrest;

/// Vector icon for something that players own or earn, such as a coin or a gem. It needs no image file, and is sharp at any size.
[KeptInCopies]
public sealed class RewardIcon : Graphic
{
    public enum Type { Coin, Gem, Drop, Leaves, Can }

    /// Size of the square on which the shapes are defined.
    const float Grid = 100;

    /// A shape with a gradient. Line is the width of its outline, or 0 for a filled shape.
    sealed record Part(SKPath Path, Gradient Colors, float Line = 0)
    {
        readonly SKShader shader = Colors.ToShader(Path.Bounds);

        public Part(string path, string colors, float line = 0) : this(SKPath.ParseSvgPathData(path), Gradient.Parse(colors), line) { }

        public void Draw(SKCanvas canvas, Color color) =>
            canvas.DrawPath(Path, Line > 0 ? Paints.Line(color, Line, SKStrokeCap.Round, shader) : Paints.Fill(color, shader));

        public static Part Disc(float x, float y, float radius, string colors) =>
            new(FormattableString.Invariant($"M{x - radius} {y}a{radius} {radius} 0 1 1 {radius * 2} 0a{radius} {radius} 0 1 1 {-radius * 2} 0Z"), colors);
    }

    static readonly Dictionary<Type, Part[]> shapes = new()
    {
        [Type.Coin] =
        [
            Part.Disc(50, 51, 47, "#E9A72E #C67C14"),
            Part.Disc(50, 49, 47, "#FFF0A0 #F5BE3C"),
            Part.Disc(50, 50, 38, "#BD7512 #FAD566"),
            Part.Disc(50, 51, 36, "#DB9220 #F0B23A"),
            .. Petals(51.5f, "#A6630C99 #A6630C99"),
            .. Petals(50, "#FFFAD0 #FBD05C"),
            Part.Disc(50, 50, 6.5f, "#FFC74A #EF9A22"),
            new("M14 40A38 38 0 0 1 44 12A47 47 0 0 0 14 40Z", "#FFFFFFB3 #FFFFFF33"),
        ],
        [Type.Gem] =
        [
            // Under the facets, so that nothing shows between them
            new("M5 42 24 21H76L95 42 50 89Z", "#B893FA #7C54D2"),
            new("M4 42 24 20 34 42Z", "#D8C4FF #B08CF4"),
            new("M24 20 50 20 34 42Z", "#F1E8FF #CDB2FF"),
            new("M50 20 66 42 34 42Z", "#DCCAFF #BD9DFB"),
            new("M50 20 76 20 66 42Z", "#C9ADFF #A780F0"),
            new("M76 20 96 42 66 42Z", "#A27BEE #7F56D4"),
            new("M4 42 34 42 50 90Z", "#A680F0 #7C54D2"),
            new("M34 42 66 42 50 90Z", "#C8ABFF #8C62E0"),
            new("M66 42 96 42 50 90Z", "#8158D6 #5A3AA8"),
        ],
        [Type.Drop] =
        [
            new("M50 3C56 24 83 44 83 65A33 32 0 0 1 17 65C17 44 44 24 50 3Z", "#C9EFFA #6BBFE6 #2E86C6 -14"),
            new("M74 52C80 72 70 88 50 90C66 84 74 70 74 52Z", "#FFFFFF00 #BDEBFB99"),
            new("M34 42C26 52 24 60 26 68C31 66 31 54 38 44C41 39 37 38 34 42Z", "#FFFFFFE6 #FFFFFF66"),
        ],
        [Type.Leaves] =
        [
            new("M47 52C46 66 45 80 49 97L57 95C53 80 53 66 54 50Z", "#8FD04C #4E9F3D"),
            new("M51 55C33 62 10 50 3 20C30 12 54 28 51 55Z", "#C4EE76 #6CBE3B 20"),
            new("M50 54C60 28 78 12 98 15C99 42 78 60 50 54Z", "#B2E55F #4FA832 -20"),
            new("M7 23C24 28 40 40 50 54", "#FFFFFF80 #FFFFFF33", 1.6f),
            new("M95 18C78 26 62 38 51 53", "#FFFFFF80 #FFFFFF33", 1.6f),
        ],
        [Type.Can] =
        [
            new("M24 50C4 46 4 74 26 72", "#6FD2C2 #2F9C92", 6),
            new("M32 42C34 16 60 14 66 40", "#8FE3D5 #45B5A8", 6),
            new("M62 70 84 36 90 39 68 81Z", "#7CDACB #3AA79B"),
            new("M80 28 97 38 92 45 77 36Z", "#C4F5EC #62C8BA"),
            new("M25 42 71 42 68 83C56 89 40 89 28 83Z", "#86DFD1 #2F9C92 -20"),
            new("M25 42A23 6.5 0 0 1 71 42A23 6.5 0 0 1 25 42Z", "#2B8D86 #54BFC9"),
            new("M31 54C31 64 32 72 34 78", "#FFFFFF99 #FFFFFF33", 3),
        ],
    };

    Type kind;

    public Type Kind { get => kind; set => Set(ref kind, value); }

    static IEnumerable<Part> Petals(float y, string colors) => Enumerable.Range(0, 6).Select(i =>
    {
        var (sine, cosine) = MathF.SinCos(i * MathF.PI / 3);
        return Part.Disc(50 + sine * 17.5f, y - cosine * 17.5f, 8, colors);
    });

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float size = Math.Min(area.Width, area.Height);
        canvas.Translate(area.MidX - size / 2, area.MidY - size / 2);
        canvas.Scale(size / Grid);
        foreach (var part in shapes[kind]) part.Draw(canvas, Color);
    }
}
