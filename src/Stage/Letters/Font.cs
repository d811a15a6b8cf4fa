using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Stage;

/// A typeface in one weight. Characters that it lacks are taken from the system's fonts.
public sealed class Font
{
    static readonly Dictionary<string, Font> byName = new(StringComparer.OrdinalIgnoreCase);

    public static Font Regular { get; } = FromPackage("Inter-Regular", 400);
    public static Font Medium { get; } = FromPackage("Inter-Medium", 500);
    public static Font SemiBold { get; } = FromPackage("Inter-SemiBold", 600);
    public static Font Bold { get; } = FromPackage("Inter-Bold", 700);

    readonly SKTypeface typeface;
    readonly Lazy<HarfBuzzSharp.Font> shaper;

    internal Font(string name, int weight, SKTypeface typeface)
    {
        (Name, Weight, this.typeface) = (name, weight, typeface);
        shaper = new(() => Open(typeface));
        using var letters = new SKFont(typeface, typeface.UnitsPerEm);
        Ascent = -letters.Metrics.Ascent / typeface.UnitsPerEm;
        Descent = letters.Metrics.Descent / typeface.UnitsPerEm;
    }

    public string Name { get; }
    public int Weight { get; }

    /// The size at which Advance is measured. Scale is a factor on it.
    public float PointSize => typeface.UnitsPerEm;
    public float Scale => 1;

    /// Extra space between letters, in hundredths of the text size.
    public float Spacing => 0;
    public float BoldSpacing => 0;

    /// How far the letters reach above and below the line they stand on, in parts of the text size.
    internal float Ascent { get; }
    internal float Descent { get; }

    internal HarfBuzzSharp.Font Shaper => shaper.Value;

    /// The font that the tag for bold text switches to.
    internal Font Emboldened => Weight < Bold.Weight ? Bold : this;

    /// A font by its name, such as "Inter-Bold", or null.
    public static Font? Find(string name) => byName.GetValueOrDefault(name);

    public static Font Parse(string name) =>
        Find(name) ?? throw new FormatException($"There is no font \"{name}\": there are {string.Join(", ", byName.Keys)}.");

    internal bool Has(int codePoint) => Shaper.TryGetNominalGlyph((uint)codePoint, out _);

    /// Advance width of a character at PointSize, or null if the font lacks it.
    public float? Advance(int codePoint) => Shaper.TryGetNominalGlyph((uint)codePoint, out uint glyph) ? Shaper.GetHorizontalGlyphAdvance(glyph) : null;

    internal SKFont At(float size, bool isItalic, int wantedWeight) => new(typeface, size)
    {
        Subpixel = true,
        Hinting = SKFontHinting.None,
        SkewX = isItalic ? -0.22f : 0,
        Embolden = wantedWeight >= 600 && Weight < 600,
    };

    /// Draws a line of text in this font alone, from its left end. May be called on any thread.
    public void Write(SKCanvas canvas, string text, SKPoint at, float size, Color color)
    {
        using var font = At(size, isItalic: false, Weight);
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawText(text, at, SKTextAlign.Left, font, paint);
    }

    public override string ToString() => Name;

    static Font FromPackage(string name, int weight) => byName[name] = new(name, weight, Package.Load($"{name}.ttf"));

    static HarfBuzzSharp.Font Open(SKTypeface typeface)
    {
        using var stream = typeface.OpenStream(out int index);
        using var blob = stream.ToHarfBuzzBlob();
        using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
        var font = new HarfBuzzSharp.Font(face);
        font.SetFunctionsOpenType();
        font.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        return font;
    }
}
