using SkiaSharp;

namespace Stage;

/// Font fallback: finds a system font for characters that the wanted font lacks.
static class SystemFonts
{
    /// Language tag that makes the search prefer emoji fonts.
    static readonly string[] emojiLanguageTags = ["und-Zsye"];

    static readonly Dictionary<(int Letter, int Weight, bool AsEmoji), Font?> byLetter = [];
    static readonly Dictionary<(string Family, int Weight), Font> byFamily = [];

    /// Null when no font on this machine has the letter.
    public static Font? For(int letter, int weight, bool asEmoji) =>
        byLetter.TryGetValue((letter, weight, asEmoji), out var font) ? font : byLetter[(letter, weight, asEmoji)] = Search(letter, weight, asEmoji);

    static Font? Search(int letter, int weight, bool asEmoji)
    {
        var style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = SKFontManager.Default.MatchCharacter(null, style, asEmoji ? emojiLanguageTags : null, letter);
        if (typeface is null) return null;
        var key = (typeface.FamilyName, typeface.FontWeight);
        return byFamily.TryGetValue(key, out var known) ? known : byFamily[key] = new(typeface.FamilyName, typeface.FontWeight, typeface);
    }
}
