using SkiaSharp;

namespace Stage;

/// Finds a font of the system for letters that the wanted one lacks.
static class SystemFonts
{
    static readonly Dictionary<(int Letter, int Weight), Font?> byLetter = [];
    static readonly Dictionary<(string Family, int Weight), Font> byFamily = [];

    /// Null when no font on this machine has the letter.
    public static Font? For(int letter, int weight)
    {
        if (byLetter.TryGetValue((letter, weight), out var font)) return font;
        return byLetter[(letter, weight)] = Search(letter, weight);
    }

    static Font? Search(int letter, int weight)
    {
        var style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = SKFontManager.Default.MatchCharacter(null, style, null, letter);
        if (typeface is null) return null;
        var key = (typeface.FamilyName, typeface.FontWeight);
        return byFamily.TryGetValue(key, out var known) ? known : byFamily[key] = new(typeface.FamilyName, typeface.FontWeight, typeface);
    }
}
