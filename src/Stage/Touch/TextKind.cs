namespace Stage;

/// What a text field is meant to take; anything else doesn't get in.
public enum TextKind { Any, Name, Number, Email, Password, Lines }

static class TextKinds
{
    const string EmailSigns = "@.!#$%&'*+-/=?^_`{|}~";

    /// The typed or pasted text as the kind allows it, at this place of the whole.
    public static string Clean(this TextKind kind, string typed, string before)
    {
        typed = typed.ReplaceLineEndings("\n");
        if (kind != TextKind.Lines) typed = typed.Replace('\n', ' ');
        var clean = new System.Text.StringBuilder(typed.Length);
        foreach (char letter in typed)
            if (kind.Takes(letter, isFirst: before.Length + clean.Length == 0)) clean.Append(letter);
        return clean.ToString();
    }

    static bool Takes(this TextKind kind, char letter, bool isFirst) => kind switch
    {
        TextKind.Lines => letter is '\n' or '\t' || !char.IsControl(letter),
        TextKind.Name => letter is not ('<' or '>') && !char.IsControl(letter),
        TextKind.Number => char.IsAsciiDigit(letter) || (isFirst && letter == '-'),
        TextKind.Email => char.IsAsciiLetterOrDigit(letter) || EmailSigns.Contains(letter),
        _ => !char.IsControl(letter)
    };
}
