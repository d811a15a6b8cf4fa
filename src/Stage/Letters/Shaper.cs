using System.Globalization;
using System.Text;
using HarfBuzzSharp;

namespace Stage;

/// Letters that follow each other in one style, font and direction, and the glyphs that show them from left to right.
sealed record GlyphRun(int Start, int End, TextStyle Style, Font Font, byte Level)
{
    public Glyph[] Glyphs { get; init; } = [];
}

/// A glyph with its offset from the pen, its advance width and the index of its first character.
readonly record struct Glyph(ushort Id, int Letter, float Advance, float X, float Y);

/// Turns letters into glyphs.
static class Shaper
{
    /// Variation selector that asks for the emoji form of the character before it.
    const char EmojiVariationSelector = '\uFE0F';

    static readonly HarfBuzzSharp.Buffer buffer = new();

    public static List<GlyphRun> Shape(string text, TextSpan[] spans, byte[] levels)
    {
        var runs = new List<GlyphRun>();
        for (int i = 0; i < spans.Length; i++)
            Split(text, spans[i].Start, i + 1 < spans.Length ? spans[i + 1].Start : text.Length, spans[i].Style, levels, runs);
        return runs;
    }

    /// Cuts a span where the font or the direction changes, and at line feeds.
    static void Split(string text, int start, int end, TextStyle style, byte[] levels, List<GlyphRun> runs)
    {
        if (style.Symbol is not null) { runs.Add(new(start, end, style, style.Font, levels[start])); return; }
        Font? font = null;
        int from = start;
        for (int i = start; i < end;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int length);
            bool asEmoji = i + length < end && text[i + length] == EmojiVariationSelector;
            var next = rune.Value == '\n' ? null : FontFor(rune, asEmoji, style.Font, font);
            if (i > from && (next != font || levels[i] != levels[from]))
            {
                Add(from, i);
                from = i;
            }
            font = next;
            i += length;
        }
        Add(from, end);

        void Add(int from, int to)
        {
            if (font is not null && to > from) runs.Add(Shape(text, new(from, to, style, font, levels[from])));
        }
    }

    static Font FontFor(Rune letter, bool asEmoji, Font wanted, Font? current)
    {
        if (current is not null && IsJoinedToPrevious(letter)) return current;
        if (!asEmoji && wanted.Has(letter.Value)) return wanted;
        asEmoji |= Rune.GetUnicodeCategory(letter) == UnicodeCategory.OtherSymbol;
        return SystemFonts.For(letter.Value, wanted.Weight, asEmoji) ?? wanted;
    }

    /// Marks and joiners stay with the letters before them.
    static bool IsJoinedToPrevious(Rune letter) => Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark
        or UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.Control || letter.Value is >= 0x1F3FB and <= 0x1F3FF;

    static GlyphRun Shape(string text, GlyphRun run)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(), run.Start, run.End - run.Start);
        buffer.GuessSegmentProperties();
        buffer.Direction = run.Level % 2 == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        run.Font.Shaper.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var glyphs = new Glyph[infos.Length];
        float scale = run.Style.Size / run.Font.PointSize;
        for (int i = 0; i < glyphs.Length; i++)
        {
            var place = places[i];
            float advance = place.XAdvance * scale + (place.XAdvance > 0 ? run.Style.Spacing : 0);
            glyphs[i] = new((ushort)infos[i].Codepoint, (int)infos[i].Cluster, advance, place.XOffset * scale, -place.YOffset * scale);
        }
        return run with { Glyphs = glyphs };
    }
}
