using System.Globalization;
using System.Text;

namespace Stage;

/// Resolves bidirectional text into a level for each character: even levels run to the right, odd ones to the left, and higher ones are embedded in lower ones.
/// Simplified from the Unicode algorithm, without override characters.
static class BidiLevels
{
    enum Kind : byte { Neutral, Right, Left, Digit }

    public static byte[] Resolve(string text)
    {
        var levels = new byte[text.Length];
        if (!text.AsSpan().ContainsAnyInRange('\u0590', '\uFEFF')) return levels;
        for (int start = 0; start < text.Length;)
        {
            int end = text.IndexOf('\n', start) is var at and >= 0 ? at + 1 : text.Length;
            ResolveParagraph(text.AsSpan(start, end - start), levels.AsSpan(start, end - start));
            start = end;
        }
        return levels;
    }

    static void ResolveParagraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = new Kind[text.Length];
        Classify(text, kinds);
        var main = kinds.FirstOrDefault(static kind => kind is Kind.Left or Kind.Right, Kind.Right);
        if (main == Kind.Right && !kinds.Contains(Kind.Left)) return;

        var strong = main;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.Left or Kind.Right) strong = kinds[i];
            // Digits always run to the right. After a text that runs to the left, they get a level of their own within it.
            else if (kinds[i] == Kind.Digit && strong == Kind.Right) kinds[i] = Kind.Right;
            else if (kinds[i] == Kind.Neutral)
            {
                int end = i;
                while (end < kinds.Length && kinds[end] == Kind.Neutral) end++;
                var between = end < kinds.Length && Side(kinds[end], strong) == Side(i > 0 ? kinds[i - 1] : main, strong) ? Side(kinds[end], strong) : main;
                bool isAlone = i > 0 && end == i + 1 && end < kinds.Length;
                if (isAlone && kinds[i - 1] == Kind.Digit && kinds[end] == Kind.Digit && text[i] is '.' or ',' or ':' or '/') between = Kind.Digit;
                kinds.AsSpan(i, end - i).Fill(between);
                i = end - 1;
            }
        }
        for (int i = 0; i < kinds.Length; i++)
            levels[i] = kinds[i] switch { Kind.Left => 1, Kind.Digit => 2, _ => (byte)(main == Kind.Left ? 2 : 0) };
    }

    static Kind Side(Kind kind, Kind strong) => kind == Kind.Digit ? strong : kind;

    static void Classify(ReadOnlySpan<char> text, Kind[] kinds)
    {
        for (int i = 0; i < text.Length;)
        {
            Rune.DecodeFromUtf16(text[i..], out var rune, out int length);
            var kind = KindOf(rune);
            // Marks go with the letter they stand on.
            if (Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark && i > 0) kind = kinds[i - 1];
            kinds.AsSpan(i, length).Fill(kind);
            i += length;
        }
    }

    static Kind KindOf(Rune rune)
    {
        if (Rune.IsDigit(rune)) return Kind.Digit;
        if (!Rune.IsLetter(rune)) return Kind.Neutral;
        bool isLeftwards = rune.Value
            is >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFF00 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000;
        return isLeftwards ? Kind.Left : Kind.Right;
    }
}
