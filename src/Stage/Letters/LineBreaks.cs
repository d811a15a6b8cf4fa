using System.Globalization;

namespace Stage;

/// Where a line of text may end.
static class LineBreaks
{
    const string Closing = "、。，．！？：；）」』】》〉〕］｝ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々…‥・%";
    const string Opening = "（「『【《〈〔［｛";

    /// Minimum number of letters after a hyphen to wrap there, so that words such as "follow-up" stay together.
    const int MinLettersAfterHyphen = 4;

    /// Whether a line may end before the letter at the index.
    public static bool IsAllowed(string text, int index)
    {
        char before = text[index - 1], next = text[index];
        if (IsBlank(next)) return false;
        if (IsBlank(before)) return true;
        if (before is '-' or '\u2010') return index > 1 && char.IsLetter(text[index - 2]) && CountLetters(text, index) >= MinLettersAfterHyphen;
        if (before is '–' or '—' or '\u00AD') return true;
        return (IsIdeograph(before) || IsIdeograph(next)) && !char.IsLowSurrogate(next) && !Closing.Contains(next) && !Opening.Contains(before)
            && CharUnicodeInfo.GetUnicodeCategory(next)
                is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.OtherPunctuation or UnicodeCategory.ClosePunctuation);
    }

    static int CountLetters(string text, int from)
    {
        int end = from;
        while (end < text.Length && char.IsLetter(text[end])) end++;
        return end - from;
    }

    static bool IsBlank(char letter) => letter is '\u200B' || (char.IsWhiteSpace(letter) && letter is not ('\u00A0' or '\u202F'));

    /// Scripts that put no blanks between words.
    static bool IsIdeograph(char letter) => letter is >= '\u3000' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFF60';
}
