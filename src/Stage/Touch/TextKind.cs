using System.Globalization;

namespace Stage;

/// The kind of text that a field accepts. Other characters are dropped.
public enum TextKind { Any, Name, Number, Email, Password, Lines }

static class TextKinds
{
    const string EmailSigns = "@.!#$%&'*+-/=?^_`{|}~";

    /// Removes the characters that the kind doesn't allow from a typed or pasted text. `before` is the text in front of it.
    public static string Clean(this TextKind kind, string typed, string before)
    {
        var clean = new System.Text.StringBuilder(typed.Length);
        foreach (char letter in typed.ReplaceLineEndings("\n"))
        {
            // Copied numbers and names may contain special spaces, such as non-breaking ones, which become ordinary ones.
            char seen = char.IsWhiteSpace(letter) && kind != TextKind.Lines ? ' ' : letter;
            if (kind.Takes(seen, isFirst: before.Length + clean.Length == 0)) clean.Append(seen);
        }
        return clean.ToString();
    }

    static bool Takes(this TextKind kind, char letter, bool isFirst) => kind switch
    {
        TextKind.Lines => letter is '\n' or '\t' || !char.IsControl(letter),
        TextKind.Name => letter is not ('<' or '>') && IsSeen(letter),
        TextKind.Number => char.IsAsciiDigit(letter) || (isFirst && letter == '-'),
        TextKind.Email => char.IsAsciiLetterOrDigit(letter) || EmailSigns.Contains(letter),
        _ => IsSeen(letter)
    };

    /// Drops control characters and invisible formatting, such as direction marks in copied texts, which nobody could find and delete. Joiners stay, since
    /// emoji and some scripts need them.
    static bool IsSeen(char letter) =>
        !char.IsControl(letter) && (char.GetUnicodeCategory(letter) != UnicodeCategory.Format || letter is '\u200C' or '\u200D');
}
