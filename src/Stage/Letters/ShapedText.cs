namespace Stage;

/// A text whose glyphs are measured, so that it can be broken into lines of any width without shaping it again.
sealed class ShapedText
{
    const float SymbolWidth = 1.1f;

    /// Tolerance for rounding errors: a text must fit into its own measured width.
    const float Tolerance = 0.05f;

    readonly byte[] levels;
    readonly float[] advances;
    readonly TextSpan[] spans;

    public ShapedText(string source, TextStyle style, bool tags)
    {
        (Text, spans) = RichText.Parse(source, style, tags);
        Style = style;
        levels = BidiLevels.Resolve(Text);
        Runs = Shaper.Shape(Text, spans, levels);
        advances = new float[Text.Length];
        foreach (var run in Runs)
        {
            if (run.Style.Symbol is not null) advances[run.Start] = run.Style.Size * SymbolWidth;
            foreach (var glyph in run.Glyphs) advances[glyph.Letter] += glyph.Advance;
        }
    }

    /// Without tags.
    public string Text { get; }
    public TextStyle Style { get; }
    public List<GlyphRun> Runs { get; }

    /// Advance width of the characters between two indexes. A cluster counts at its first character.
    public float Measure(int from, int to)
    {
        float sum = 0;
        for (int i = from; i < to; i++) sum += advances[i];
        return sum;
    }

    public TextStyle StyleAt(int index)
    {
        int found = Array.FindLastIndex(spans, span => span.Start <= index);
        return found < 0 ? Style : spans[found].Style;
    }

    /// A line that runs to the left may begin with a number or a Latin word, but has no character of level 0.
    public bool IsRightToLeft(TextLine line) => line.End > line.Start && !levels.AsSpan(line.Start..line.End).Contains((byte)0);

    /// The lines for a width. Returns whether a word had to be broken because it was longer than a line.
    public bool BreakLines(float width, List<TextLine> lines)
    {
        bool brokeWord = false;
        lines.Clear();
        int start = 0;
        do
        {
            int end = FindEnd(start, width + Tolerance, ref brokeWord);
            lines.Add(Line(start, end));
            start = end;
        }
        while (start < Text.Length);
        if (Text.EndsWith('\n')) lines.Add(Line(start, start));
        return brokeWord;
    }

    int FindEnd(int start, float width, ref bool brokeWord)
    {
        float x = 0;
        int opportunity = start;
        for (int i = start; i < Text.Length; i++)
        {
            if (Text[i] == '\n') return i + 1;
            if (i > start && LineBreaks.IsAllowed(Text, i) && !IsNonBreaking(i)) opportunity = i;
            x += advances[i];
            // Blanks may hang over the end, and every line takes at least one letter.
            if (x <= width || advances[i] == 0 || char.IsWhiteSpace(Text[i]) || i == start) continue;
            if (opportunity > start) return opportunity;
            brokeWord = true;
            return i;
        }
        return Text.Length;
    }

    bool IsNonBreaking(int index) => StyleAt(index).IsNonBreaking && StyleAt(index - 1).IsNonBreaking;

    TextLine Line(int start, int end)
    {
        int shown = end;
        while (shown > start && char.IsWhiteSpace(Text[shown - 1]) && Text[shown - 1] != '\u00A0') shown--;
        float ascent = 0, descent = 0;
        foreach (var run in Runs)
        {
            if (run.End <= start || run.Start >= end) continue;
            ascent = Math.Max(ascent, run.Style.Font.Ascent * run.Style.Size);
            descent = Math.Max(descent, run.Style.Font.Descent * run.Style.Size);
        }
        if (ascent == 0)
        {
            var style = StyleAt(start);
            (ascent, descent) = (style.Font.Ascent * style.Size, style.Font.Descent * style.Size);
        }
        return new(start, shown, end, Measure(start, shown), ascent, descent);
    }
}

/// The letters from Start up to End. The blanks from Shown on hang over the end and don't count for the width.
readonly record struct TextLine(int Start, int Shown, int End, float Width, float Ascent, float Descent)
{
    public float Height => Ascent + Descent;
}
