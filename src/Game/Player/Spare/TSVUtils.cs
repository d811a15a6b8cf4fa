namespace Hollyrest;

/// Reads the cells of a table that a spreadsheet has written as text.
public static class TSVUtils
{
    /// With this bit alone; behind the last it begins again at the first.
    public static long ToMask(byte b) => 1L << b;

    /// Without the blanks around it, and then without its quotes.
    public static string? TrimAndStrip(string? s)
    {
        if (s?.Trim() is not { Length: > 1 } text) return s?.Trim();
        if (text.StartsWith('"')) text = text[1..];
        return text.EndsWith('"') ? text[..^1] : text;
    }
}
