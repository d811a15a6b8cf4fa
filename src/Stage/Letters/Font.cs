using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Stage;

/// Letters of one design and weight. Texts in other scripts take theirs from the system's fonts.
public sealed class Font
{
    static readonly Dictionary<string, Font> byName = new(StringComparer.OrdinalIgnoreCase);

    public static Font Regular { get; } = FromPackage("Inter-Regular", 400);
    public static Font Medium { get; } = FromPackage("Inter-Medium", 500);
    public static Font SemiBold { get; } = FromPackage("Inter-SemiBold", 600);
    public static Font Bold { get; } = FromPackage("Inter-Bold", 700);

    readonly Lazy<Shape> shape;

    Font(string name, int weight, SKTypeface typeface)
    {
        (Name, Weight, Typeface) = (name, weight, typeface);
        shape = new(() => new(typeface));
        byName.TryAdd(name, this);
    }

    public string Name { get; }
    public int Weight { get; }

    /// The size that Advance is measured at.
    public float PointSize => shape.Value.UnitsPerEm;

    /// What is added between letters, in hundredths of the text size.
    public float Spacing => 0;
    public float BoldSpacing => 0;

    internal SKTypeface Typeface { get; }
    internal HarfBuzzSharp.Font Shaper => shape.Value.Font;

    /// What `<b>` makes of it.
    internal Font Emboldened => Weight < Bold.Weight ? Bold : this;

    /// A font by its name, such as "Inter-Bold", or null.
    public static Font? Find(string name) => byName.GetValueOrDefault(name);

    public static Font Parse(string name) => Find(name) ?? throw new FormatException($"There is no font \"{name}\": there are {string.Join(", ", byName.Keys)}.");

    /// How far a letter moves on at PointSize, or null when the font has no such letter.
    public float? Advance(int codePoint) =>
        Shaper.TryGetNominalGlyph((uint)codePoint, out uint glyph) ? Shaper.GetHorizontalGlyphAdvance(glyph) : null;

    public override string ToString() => Name;

    static Font FromPackage(string name, int weight) => new(name, weight, Package.Load($"{name}.ttf"));

    internal static Font FromSystem(SKTypeface typeface, int weight) => new($"{typeface.FamilyName} {weight}", weight, typeface);

    /// What HarfBuzz needs of a typeface; reading it takes a while, so it waits until the first text.
    sealed class Shape
    {
        public Shape(SKTypeface typeface)
        {
            using var stream = typeface.OpenStream(out int index);
            using var blob = stream.ToHarfBuzzBlob();
            using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
            UnitsPerEm = typeface.UnitsPerEm;
            Font = new(face);
            Font.SetFunctionsOpenType();
            Font.SetScale(UnitsPerEm, UnitsPerEm);
        }

        public HarfBuzzSharp.Font Font { get; }
        public int UnitsPerEm { get; }
    }
}
