using System.Globalization;
using SkiaSharp;

namespace Stage;

/// Layout options of a text: the available size, its alignment and how it wraps. With IsTyped, lines aren't balanced unless they are centred, so that they
/// don't move while the player types.
readonly record struct TextFrame(float Width, float Height, Alignment Align, float LineHeight, bool Wrap, bool CanTruncate, bool IsTyped = false);

/// A text laid out in lines, for drawing and hit testing. Positions are measured from the frame's upper left corner, y down.
sealed class TextBlock : IDisposable
{
    const string Ellipsis = "…";
    const float MaxCoordinate = 100_000;

    /// Maximum number of lines that are balanced, which happens if they are centred or the last one holds a single word. A longer text reads as a paragraph,
    /// and one that is cut off needs all the width it can get.
    const int MaxBalancedLines = 4;

    /// A run of glyphs, or the part of it that lies in one line.
    readonly record struct Piece(GlyphRun Run, int From, int To, float X, float Width, float Baseline, SKTextBlob? Letters);

    readonly record struct PlacedLine(TextLine Line, float X, float Top, float Bottom, int FirstPiece, int LastPiece);

    readonly ShapedText shaped;
    readonly List<Piece> pieces = [];
    readonly List<PlacedLine> lines = [];

    public TextBlock(ShapedText shaped, TextFrame frame)
    {
        this.shaped = shaped;
        var broken = new List<TextLine>();
        shaped.BreakLines(frame.Wrap ? frame.Width : float.PositiveInfinity, broken);
        bool mayBreakEvenly = frame.Wrap && broken.Count is > 1 and <= MaxBalancedLines && (!frame.CanTruncate || Fitting(broken, frame) == broken.Count);
        if (mayBreakEvenly && (frame.Align.HorizontalFraction() == 0.5f || !frame.IsTyped && IsLastLineOneWord(broken))) BalanceLines(broken, frame.Width);
        int count = frame.CanTruncate ? Fitting(broken, frame) : broken.Count;
        float height = HeightOf(broken, count, frame.LineHeight);
        float top = (frame.Height - height) * frame.Align.VerticalFraction();
        for (int i = 0; i < count; i++)
        {
            bool isCut = frame.CanTruncate && ((i == count - 1 && count < broken.Count) || broken[i].Width > frame.Width + 0.5f);
            IsTruncated |= isCut;
            Place(broken[i], isCut, frame, top);
            top += broken[i].Height * frame.LineHeight;
        }
        var bounds = SKRect.Empty;
        foreach (var line in lines) bounds = SKRect.Union(bounds, new(line.X, line.Top, line.X + line.Line.Width, line.Bottom));
        Bounds = bounds;
    }

    public SKRect Bounds { get; }
    public int LineCount => lines.Count;

    public bool IsTruncated { get; }

    /// Height of the first lines. The line height applies between lines, not to the last one.
    public static float HeightOf(List<TextLine> lines, int count, float lineHeight)
    {
        float height = 0;
        for (int i = 0; i < count; i++) height += lines[i].Height * (i < count - 1 ? lineHeight : 1);
        return height;
    }

    /// Balances the lines: finds the smallest width that doesn't need another line, so that no word is left alone in the last one.
    void BalanceLines(List<TextLine> broken, float width)
    {
        var tried = new List<TextLine>();
        float low = width / 2, high = width;
        while (high - low > 2)
        {
            float middle = (low + high) / 2;
            if (shaped.BreakLines(middle, tried) || tried.Count > broken.Count) low = middle;
            else high = middle;
        }
        shaped.BreakLines(high, broken);
    }

    bool IsLastLineOneWord(List<TextLine> broken) => !shaped.Text.AsSpan(broken[^1].Start, broken[^1].Shown - broken[^1].Start).Contains(' ');

    static int Fitting(List<TextLine> lines, TextFrame frame)
    {
        int count = lines.Count;
        while (count > 1 && HeightOf(lines, count, frame.LineHeight) > frame.Height + 0.5f) count--;
        return count;
    }

    void Place(TextLine line, bool isCut, TextFrame frame, float top)
    {
        var ellipsis = isCut ? new ShapedText(Ellipsis, shaped.StyleAt(line.Start) with { Symbol = null }, tags: false).Runs[0] : null;
        if (ellipsis is not null) line = Shorten(line, frame.Width, ellipsis.Glyphs.Sum(static glyph => glyph.Advance));

        bool runsLeft = shaped.IsRightToLeft(line);
        byte level = (byte)(runsLeft ? 1 : 0);
        var parts = new List<(GlyphRun Run, int From, int To)>();
        foreach (var run in shaped.Runs)
        {
            Add(run, line.Start, line.Shown);
            // Trailing blanks take the direction of the whole line.
            Add(run with { Level = level }, line.Shown, line.End);
        }
        if (ellipsis is not null) parts.Add((ellipsis with { Level = level }, 0, 1));
        Reorder(parts);

        float start = (frame.Width - line.Width) * frame.Align.HorizontalFraction();
        float x = runsLeft && ellipsis is null ? start - (shaped.Measure(line.Start, line.End) - line.Width) : start;
        int first = pieces.Count;
        foreach (var (run, from, to) in parts)
        {
            var piece = Set(run, from, to, x, top + line.Ascent);
            pieces.Add(piece);
            x += piece.Width;
        }
        lines.Add(new(line, start, top, top + line.Height, first, pieces.Count));

        void Add(GlyphRun run, int from, int to)
        {
            (from, to) = (Math.Max(run.Start, from), Math.Min(run.End, to));
            if (from < to) parts.Add((run, from, to));
        }
    }

    TextLine Shorten(TextLine line, float width, float ellipsis)
    {
        float x = 0;
        int end = line.Start;
        while (end < line.End && shaped.Text[end] != '\n' && x + shaped.Measure(end, end + 1) + ellipsis <= width) x += shaped.Measure(end, ++end);
        while (end > line.Start && char.IsWhiteSpace(shaped.Text[end - 1])) end--;
        return line with { Shown = end, End = end, Width = shaped.Measure(line.Start, end) + ellipsis };
    }

    /// Reorders parts from reading order to visual order: reverses those that run to the left, from the highest level to the lowest.
    static void Reorder(List<(GlyphRun Run, int From, int To)> parts)
    {
        for (int level = parts.Count == 0 ? 0 : parts.Max(static part => part.Run.Level); level > 0; level--)
            for (int i = 0; i < parts.Count; i++)
            {
                int end = i;
                while (end < parts.Count && parts[end].Run.Level >= level) end++;
                if (end > i) parts.Reverse(i, end - i);
                i = end;
            }
    }

    Piece Set(GlyphRun run, int from, int to, float x, float baseline)
    {
        if (run.Style.Symbol is not null) return new(run, from, to, x, shaped.Measure(from, to), baseline - run.Style.Rise, null);
        int count = run.Glyphs.Count(glyph => glyph.Letter >= from && glyph.Letter < to);
        var ids = new ushort[count];
        var places = new SKPoint[count];
        float pen = 0;
        int i = 0;
        foreach (var glyph in run.Glyphs)
        {
            if (glyph.Letter < from || glyph.Letter >= to) continue;
            (ids[i], places[i]) = (glyph.Id, new(pen + glyph.X, glyph.Y));
            pen += glyph.Advance;
            i++;
        }
        using var font = run.Font.At(run.Style.Size, run.Style.IsItalic, run.Style.Font.Weight);
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(ids, font, places);
        return new(run, from, to, x, pen, baseline - run.Style.Rise, builder.Build());
    }

    public void Draw(SKCanvas canvas, Color color, bool plainSymbols = false)
    {
        foreach (var piece in pieces)
        {
            var (style, ink) = (piece.Run.Style, color);
            if (((plainSymbols ? null : style.Symbol?.Color) ?? style.Color) is { } own) ink = own with { A = own.A * color.A };
            if (style.Symbol is { } symbol) symbol.Draw(canvas, SymbolArea(piece), ink);
            else if (piece.Letters is not null) canvas.DrawText(piece.Letters, piece.X, piece.Baseline, Paints.Fill(ink));
            if (style.IsUnderlined)
                canvas.DrawRect(piece.X, piece.Baseline + style.Size * 0.12f, piece.Width, Math.Max(1, style.Size * 0.06f), Paints.Fill(ink));
        }
    }

    /// Square area of a symbol, centred on the height of capital letters.
    static SKRect SymbolArea(Piece piece)
    {
        float middle = piece.Baseline - piece.Run.Style.Size * 0.364f;
        return new(piece.X, middle - piece.Width / 2, piece.X + piece.Width, middle + piece.Width / 2);
    }

    // ---- caret and hit testing ----

    public int LineOf(int index)
    {
        for (int i = lines.Count - 1; i > 0; i--)
            if (index >= lines[i].Line.Start) return i;
        return 0;
    }

    public (int Start, int End) Line(int number) => (lines[number].Line.Start, lines[number].Line.End);

    /// Position and height of the caret before the character at the index.
    public (float X, float Top, float Bottom) CaretAt(int index)
    {
        var line = lines[LineOf(index)];
        return (GetCaretX(line, index), line.Top, line.Bottom);
    }

    float GetCaretX(PlacedLine line, int index)
    {
        for (int i = line.FirstPiece; i < line.LastPiece; i++)
            if (pieces[i] is var piece && index >= piece.From && index < piece.To) return GetCaretXInPiece(piece, index);
        // No piece contains the index, so the caret stands behind the last character of one.
        for (int i = line.FirstPiece; i < line.LastPiece; i++)
            if (pieces[i] is var piece && index == piece.To) return GetCaretXInPiece(piece, index);
        return line.X;
    }

    float GetCaretXInPiece(Piece piece, int index)
    {
        float before = shaped.Measure(piece.From, index);
        return piece.Run.Level % 2 == 1 ? piece.X + piece.Width - before : piece.X + before;
    }

    /// Index of the caret position that is nearest to the point.
    public int IndexAt(float x, float y)
    {
        int number = 0;
        while (number < lines.Count - 1 && y >= lines[number].Bottom) number++;
        var line = lines[number];
        int last = line.Line.End;
        if (last > line.Line.Start && (number < lines.Count - 1 || shaped.Text[last - 1] == '\n')) last--;
        int best = line.Line.Start;
        // Far beyond the line, all distances would be equal because of rounding.
        x = Math.Clamp(x, -MaxCoordinate, MaxCoordinate);
        float nearest = float.MaxValue;
        for (int index = line.Line.Start; index <= last; index = Next(index))
        {
            float distance = Math.Abs(GetCaretX(line, index) - x);
            if (distance < nearest) (best, nearest) = (index, distance);
        }
        return best;
    }

    /// Index after the whole character (grapheme cluster) that begins here, including marks and joined characters.
    int Next(int index) => index >= shaped.Text.Length ? index + 1 : index + StringInfo.GetNextTextElementLength(shaped.Text, index);

    /// The areas that the letters from one index to another cover, one or more a line.
    public void Cover(int from, int to, List<SKRect> areas)
    {
        areas.Clear();
        foreach (var line in lines)
            for (int i = line.FirstPiece; i < line.LastPiece; i++)
            {
                var piece = pieces[i];
                int start = Math.Max(from, piece.From), end = Math.Min(to, piece.To);
                if (start >= end) continue;
                float a = GetCaretXInPiece(piece, start), b = GetCaretXInPiece(piece, end);
                areas.Add(new(Math.Min(a, b), line.Top, Math.Max(a, b), line.Bottom));
            }
    }

    public string? LinkAt(float x, float y)
    {
        foreach (var line in lines)
            for (int i = line.FirstPiece; i < line.LastPiece; i++)
            {
                var piece = pieces[i];
                bool isThere = y >= line.Top && y < line.Bottom && x >= piece.X && x < piece.X + piece.Width;
                if (isThere && piece.Run.Style.Link is { } link) return link;
            }
        return null;
    }

    public void Dispose()
    {
        foreach (var piece in pieces) piece.Letters?.Dispose();
        pieces.Clear();
    }
}
