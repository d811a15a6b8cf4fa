using System.Globalization;

namespace Stage;

/// What a text field is meant to take; anything else doesn't get in.
public enum TextKind { Any, Name, Number, Email, Password, Lines }

static class TextKinds
{
    const string EmailSigns = "@.!#$%&'*+-/=?^_`{|}~";

    /// The typed or pasted text as the kind allows it, at this place of the whole.
    public static string Clean(this TextKind kind, string typed, string before)
    {
        var clean = new System.Text.StringBuilder(typed.Length);
        foreach (char letter in typed.ReplaceLineEndings("\n"))
        {
            // Copied numbers and names bring blanks along that only look like one.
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

    /// Marks for the direction come with copied texts, too, and nobody could find and delete them. Those that join letters belong to emoji and some scripts.
    static bool IsSeen(char letter) =>
        !char.IsControl(letter) && (char.GetUnicodeCategory(letter) != UnicodeCategory.Format || letter is '\u200C' or '\u200D');
}
